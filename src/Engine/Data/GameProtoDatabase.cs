using MarzelMatch.Data;
using Orvane.Glenmark.DLC;
using Stage;

/// <summary>The database of this game, filled from the data files that the content brings.</summary>
public class GameProtoDatabase : JXProtoDatabase
{
    /// <summary>The data files in the order in which they are merged: a later one replaces records of an earlier one.</summary>
    public static List<FileRef> ProtoDBFiles { get; set; } = [];

    public static bool Loaded { get; private set; }

    public static string GetSoftCostCurrencyName() => GetSetting("SoftCostCurrency");

    public static string GetHardCostCurrencyName() => GetSetting("HardCostCurrency");

    public static string GetSpecialCostCurrencyName() => GetSetting("SpecialCostCurrency");

    /// <summary>All that there are beside gold and stars, with semicolons between them.</summary>
    public static string[] GetSpecialCostCurrencyNames() => ((string?)GetSetting("SpecialCostCurrencyNames") ?? "").Split(';');

    /// <summary>Takes the data files that came with the program.</summary>
    public static void AddPackagedFiles()
    {
        foreach (var path in Directory.GetFiles(ContentFolder.At("data"), "*.protodb").Order(StringComparer.Ordinal))
            if (FileRef.To(path) is var file && !ProtoDBFiles.Contains(file)) ProtoDBFiles.Add(file);
    }

    /// <summary>Without its data the game would start all the same, and then stand still.</summary>
    /// <exception cref="IOException">Names what is missing or damaged.</exception>
    public static void CheckFiles()
    {
        if (ProtoDBFiles.Count == 0)
            throw new FileNotFoundException($"The game's data are missing: there is no file of them in {ContentFolder.At("data")}. Install the game again.");
        foreach (var file in ProtoDBFiles)
        {
            using var stream = file.Open(FileMode.Open, FileAccess.Read, FileShare.Read);
            if (CanRead(stream)) continue;
            JXEngineNotifications.RaiseDLCPerformDataConsistencyCheckOnReload();
            throw new IOException($"The game's data are damaged: {file} can't be read. Install the game again.");
        }
    }

    public override void Load()
    {
        _datas = [];
        _protoDB = new ProtoDatabase { datas = _datas };
        _cachedSearches = [];
        _cachedSOSearches = [];
        _askedSettings = new AskedSettings();
        foreach (var file in ProtoDBFiles)
        {
            using var stream = file.Open(FileMode.Open, FileAccess.Read, FileShare.Read);
            LoadStream(file.Path, stream);
        }

        foreach (var record in _datas.Values) (record as IPostLoadFixup)?.PostLoadFixup(this);
        Loaded = true;
        GameExperimentOverrideManager.Initialize();
    }

    /// <summary>Merges one data file into the store. False when it isn't one; the store is then as before.</summary>
    public bool LoadStream(string filename, Stream stream)
    {
        var length = stream.Length;
        JXCrashReportingManager.LeaveBreadcrumb($"GPD:LoadBytes({filename}, bytes length: {length})");
        ProtoDatabase read;
        try
        {
            read = new JXProtoSerializer2().Deserialize(stream);
        }
        catch (Exception error)
        {
            PerformDataConsistencyCheckOnReload();
            JXDebugLog.SplunkLog(
                $"Could not deserialize ProtoDB: \"{filename}\" bytes length: {length} Exception: {error}", logLevel: JXDebugLog.LogLevel.ERROR);
            return false;
        }

        if (read.datas == null)
        {
            PerformDataConsistencyCheckOnReload();
            JXDebugLog.SplunkLog($"Could not load ProtoDB: \"{filename}\" bytes length: {length}", logLevel: JXDebugLog.LogLevel.ERROR);
            return false;
        }

        foreach (var (id, record) in read.datas)
        {
            record.id = id;
            _datas![id] = record;
        }

        _askedSettings?.Clear();

        return true;
    }

    public bool LoadBytes(string filename, byte[] bytes) => LoadStream(filename, new MemoryStream(bytes, 0, bytes.Length, false, true));

    /// <summary>Has the content looked over when the game starts next.</summary>
    public void PerformDataConsistencyCheckOnReload() => JXEngineNotifications.RaiseDLCPerformDataConsistencyCheckOnReload();

    private static bool CanRead(Stream stream)
    {
        try
        {
            return new JXProtoSerializer2().Deserialize(stream).datas != null;
        }
        catch (WireException)
        {
            return false;
        }
    }

    protected override void OnDestroyed()
    {
        ProtoDBFiles = [];
        Loaded = false;
        base.OnDestroyed();
    }
}

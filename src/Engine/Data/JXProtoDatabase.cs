using System.Runtime.CompilerServices;
using Stage;

/// <summary>
/// All of the game's data: one store of records by id, and the look-ups through which everybody reads it. Ids keep the
/// order in which the files brought them first, and so does every list made from the store.
/// </summary>
public abstract class JXProtoDatabase : Component
{
    private const float LongestPause = 5;

    protected ProtoDatabase? _protoDB;
    protected Dictionary<string, ProtoData>? _datas;
    protected Dictionary<Type, object>? _cachedSearches;
    protected Dictionary<Type, object>? _cachedSOSearches;

    protected AskedSettings? _askedSettings;

    public static JXProtoDatabase? instance { get; private set; }

    /// <summary>Asked before the store; whoever sets it can stand in for any setting.</summary>
    public static Func<string, ProtoSetting?>? GetSettingRedirect { get; set; }

    public Dictionary<string, ProtoData>? datas => _datas;

#pragma warning disable STAGE001 // these answer to the last, while the program ends around a destroyed database
    private static Dictionary<string, ProtoData>? LastStore => instance?._datas;
    private static AskedSettings? LastSettings => instance?._askedSettings;
    private static Dictionary<Type, object>? LastSOSearches => instance?._cachedSOSearches;
#pragma warning restore STAGE001

    public static ProtoDatabase? getProtoDB() => instance.OrNull()?._protoDB;

    /// <summary>The record with that id, whatever its kind.</summary>
    public static ProtoData? GetDataByID(string? Id) =>
        !string.IsNullOrEmpty(Id) && LastStore is { } store ? store.GetValueOrDefault(Id) : null;

    /// <summary>The record with that id if it is a T.</summary>
    public static T? GetDataByTypeAndId<T>(string? id) where T : ProtoData
    {
        if (string.IsNullOrEmpty(id)) return null;
        if (!instance.Exists())
        {
            JXCrashReportingManager.LeaveBreadcrumb("JXProtoDatabase.GetDataByTypeAndId called before instance is ready");
            return null;
        }

        if (instance._datas is { } store) return store.TryGetValue(id, out var record) ? record as T : null;
        JXCrashReportingManager.LeaveBreadcrumb("JXProtoDatabase.GetDataByTypeAndId called before instance.datas is ready");
        return null;
    }

    /// <summary>
    /// All records of a kind by their ids, derived kinds included; null before there is a database. With
    /// <paramref name="cache"/> the search is made once and its result shared: don't change it.
    /// </summary>
    public static Dictionary<string, T>? GetDataByType<T>(bool cache) where T : ProtoData
    {
        if (!instance.Exists())
        {
            JXCrashReportingManager.LeaveBreadcrumb("JXProtoDatabase.GetDataByType() called before instance is ready");
            return null;
        }

        if (instance._cachedSearches is not { } searches) return null;
        if (searches.TryGetValue(typeof(T), out var found)) return Unsafe.As<Dictionary<string, T>>(found);
        var records = new Dictionary<string, T>();
        foreach (var (id, record) in instance._datas!)
            if (record is T wanted) records.Add(id, wanted);
        if (cache) searches[typeof(T)] = records;
        return records;
    }

    /// <summary>The same as <see cref="GetDataByType{T}"/>, as a bag of values.</summary>
    public static SODictionary<T>? GetSODictionaryByType<T>(bool cache) where T : ProtoData
    {
        if (LastSOSearches is not { } searches) return null;
        if (searches.TryGetValue(typeof(T), out var found)) return Unsafe.As<SODictionary<T>>(found);
        var records = new SODictionary<T>();
        foreach (var (id, record) in LastStore!)
            if (record is T wanted) records.Add(id, wanted);
        if (cache) searches[typeof(T)] = records;
        return records;
    }

    /// <summary>Every record of a kind, found one by one as they are asked for.</summary>
    public static IEnumerable<ProtoData> EnumerateDataByType(Type protoType)
    {
        if (!instance.Exists() || instance._datas is not { } store) yield break;
        foreach (var record in store.Values)
            if (protoType.IsInstanceOfType(record)) yield return record;
    }

    /// <summary>The record of an id and its variants "id@scope", by id.</summary>
    public static List<T> GetTopLevelMultiscopeEntries<T>(string id) where T : ProtoData
    {
        var entries = new List<T>();
        if (LastStore is not { } store) return entries;
        var scoped = id + "@";
        foreach (var (key, record) in store)
            if (record is T wanted && (key == id || key.StartsWith(scoped, StringComparison.Ordinal))) entries.Add(wanted);
        entries.Sort((a, b) => string.Compare(a.id, b.id, StringComparison.InvariantCulture));
        return entries;
    }

    /// <summary>
    /// The setting of that name, or null. Assign the result to what you need (int, long, float, bool, string, JsonMap,
    /// JsonList): a missing or malformed setting then reads as 0, false or "".
    /// </summary>
    public static ProtoSetting? GetSetting(string key, bool errorOnFail = false)
    {
        if (!instance.Exists())
            JXCrashReportingManager.LeaveBreadcrumb("JXProtoDatabase.GetDataByTypeAndId called before instance is ready");
        if (GetSettingRedirect?.Invoke(key) is { } other) return other;
        if (LastSettings is not { } settings) return GetDataByTypeAndId<ProtoSetting>(key);
        return (settings.TryGet(key, out var answer) ? answer : settings.Add(key, GetDataByTypeAndId<ProtoSetting>(key))).Setting;
    }

    /// <summary>Seconds for which the player only watches. Who hosts and thinks of milliseconds doesn't stop the game.</summary>
    public static float GetPause(string key) => (float)GetSetting(key) is > 0 and var seconds ? MathF.Min(seconds, LongestPause) : 0;

    /// <summary>The player's level at that many experience points.</summary>
    public static ProtoLevel? GetProtoLevelForXp(int xp) => LastReached(xp, static level => level.xpRequirement);

    public static ProtoLevel? GetProtoLevelForLevel(int level) => LastReached(level, static record => record.level);

    /// <summary>The highest that there is.</summary>
    public static ProtoLevel? GetMaxLevel() => Levels().Where(static record => record.level > 0).MaxBy(static record => record.level);

    /// <summary>Makes the store and its caches anew and fills them.</summary>
    public abstract void Load();

    protected override void OnCreated()
    {
        instance = this;
        Load();
        foreach (var (key, record) in _datas!) record.id = key;
    }

    protected override void OnDestroyed() => _protoDB = null;

    /// <summary>The records stand in ascending order; the last one before the first that asks for more.</summary>
    private static ProtoLevel? LastReached(int value, Func<ProtoLevel, int> requirement)
    {
        ProtoLevel? reached = null;
        foreach (var record in Levels())
        {
            if (requirement(record) > value) break;
            reached = record;
        }

        return reached;
    }

    private static IEnumerable<ProtoLevel> Levels() => GetDataByType<ProtoLevel>(true)?.Values ?? Enumerable.Empty<ProtoLevel>();
}

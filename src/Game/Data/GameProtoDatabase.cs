/// <summary>The database of this game, filled from the data files that the content brings.</summary>
public class GameProtoDatabase : JXProtoDatabase
{
    public static string GetSoftCostCurrencyName() => GetSetting("SoftCostCurrency");

    public static string GetHardCostCurrencyName() => GetSetting("HardCostCurrency");

    public static string GetSpecialCostCurrencyName() => GetSetting("SpecialCostCurrency");

    public static string[] GetSpecialCostCurrencyNames() => ((string?)GetSetting("SpecialCostCurrencyNames") ?? "").Split(';');

    public override void Load() => throw new NotImplementedException();

    /// <summary>Merges one data file into the store. False when it isn't one; the store is then as before.</summary>
    public bool LoadStream(string filename, Stream stream) => throw new NotImplementedException();

    public bool LoadBytes(string filename, byte[] bytes) => LoadStream(filename, new MemoryStream(bytes, false));

    public bool LoadFile(string path) => LoadBytes(path, File.ReadAllBytes(path));
}

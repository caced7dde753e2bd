using System.Globalization;
using System.IO.Compression;
using System.Text;
using System.Text.RegularExpressions;
using Stage;

/// <summary>The list of all regions and their levels, in the order of the data files.</summary>
public partial class LevelCatalog : Component
{
    private static ProtoRegion[]? getRegionsCache;
    private static bool sortOrdered;
    private static List<ProtoArcadeLevel>? protoArcadeLevelsCache;

    /// <summary>Every level of every region.</summary>
    public static IEnumerable<ProtoArcadeLevel> AllLevels => (getRegions() ?? []).SelectMany(region => region.levels ?? []);

    /// <summary>All regions; null before there is a database. Only the first caller can have them sorted.</summary>
    public static ProtoRegion[]? getRegions(bool sortResults = false)
    {
        if (getRegionsCache != null) return getRegionsCache;
        getRegionsCache = JXProtoDatabase.GetDataByType<ProtoRegion>(true)?.Values.ToArray();
        if (getRegionsCache == null || !sortResults || sortOrdered) return getRegionsCache;
        Array.Sort(getRegionsCache);
        sortOrdered = true;
        return getRegionsCache;
    }

    /// <summary>Counted from 0, or from 1 among the regions of the progression; -1 when it isn't among them.</summary>
    public static int GetRegionIndex(ProtoRegion region, bool omitFromProgression)
    {
        var index = omitFromProgression ? 1 : 0;
        foreach (var other in getRegions() ?? [])
        {
            if (omitFromProgression && other.omitFromProgression) continue;
            if (other.id == region.id) return index;
            index++;
        }

        return -1;
    }

    public static int GetRegionIndex(int regionIndex, bool omitFromProgression) =>
        getRegions() is { } regions && (uint)regionIndex < (uint)regions.Length ? GetRegionIndex(regions[regionIndex], omitFromProgression) : -1;

    public static ProtoArcadeLevel? GetLevelFromName(string? name) => AllLevels.FirstOrDefault(level => level.name == name);

    public static ProtoArcadeLevel? GetLevelFromScriptName(string? name) => AllLevels.FirstOrDefault(level => level.scriptName == name);

    public static ProtoArcadeLevel? GetLevelFromNumber(int num) => AllLevels.FirstOrDefault(level => level.levelNum == num);

    /// <summary>The numbered levels of the progression.</summary>
    public static List<ProtoArcadeLevel> GetAllLevels()
    {
        if (protoArcadeLevelsCache != null) return protoArcadeLevelsCache;
        List<ProtoArcadeLevel> levels = [.. AllLevels.Where(level => level.levelNum > 0 && !level.Region!.omitFromProgression)];
        if (getRegionsCache != null) protoArcadeLevelsCache = levels;
        return levels;
    }

    /// <summary>Forgets the lists, so that they are made again from a database loaded anew.</summary>
    public static void ReloadInitialize()
    {
        getRegionsCache = null;
        sortOrdered = false;
        protoArcadeLevelsCache = null;
        ProtoChapter.ReloadInitialize();
    }

    /// <summary>The last number in a text.</summary>
    public static int? ExtractTrailingInt(string text) =>
        Numbers().Matches(text) is { Count: > 0 } found && int.TryParse(found[^1].Value, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;

    /// <summary>The characters beside the board of the level that has the script's number.</summary>
    public static byte[]? FindScriptAvatars(string levelScriptName) => ExtractTrailingInt(levelScriptName) is { } number
        ? AllLevels.FirstOrDefault(level => ExtractTrailingInt(level.name ?? "") == number)?.avatarBytes : null;

    /// <summary>The text of a file beside the program; "" when there is none.</summary>
    public static string ReadText(string fileName)
    {
        var path = Path.Combine(AppContext.BaseDirectory, fileName);
        return File.Exists(path) ? File.ReadAllText(path) : "";
    }

    public static byte[] Compress(string text)
    {
        var compressed = new MemoryStream();
        using (var codec = new ZLibStream(compressed, CompressionLevel.SmallestSize)) codec.Write(Encoding.UTF8.GetBytes(text));
        return compressed.ToArray();
    }

    /// <summary>The text, or null when the bytes hold none.</summary>
    public static string? Decompress(byte[] bytes)
    {
        try
        {
            using var codec = new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress);
            using var reader = new StreamReader(codec, new UTF8Encoding(false));
            return reader.ReadToEnd();
        }
        catch (Exception error)
        {
            JXCrashReportingManager.LogHandledException(error);
            return null;
        }
    }

    [GeneratedRegex("[0-9]+")] private static partial Regex Numbers();
}

using Stage;

/// <summary>The list of all regions and their levels, in the order of the data files.</summary>
public class DevLoadingManager : Component
{
    public static ProtoRegion[]? getRegions(bool sortResults = false) => throw new NotImplementedException();

    /// <summary>Counted from 0, or from 1 among the regions of the progression; -1 when there is none.</summary>
    public static int GetRegionIndex(ProtoRegion region, bool omitFromProgression) => throw new NotImplementedException();

    public static int GetRegionIndex(int regionIndex, bool omitFromProgression) => throw new NotImplementedException();

    public static ProtoArcadeLevel? GetLevelFromName(string name) => throw new NotImplementedException();

    public static ProtoArcadeLevel? GetLevelFromScriptName(string name) => throw new NotImplementedException();

    public static ProtoArcadeLevel? GetLevelFromNumber(int num) => throw new NotImplementedException();

    /// <summary>The numbered levels of the progression.</summary>
    public static List<ProtoArcadeLevel> GetAllLevels() => throw new NotImplementedException();

    /// <summary>Every level of every region.</summary>
    public static IEnumerable<ProtoArcadeLevel> AllLevels => throw new NotImplementedException();

    public static void ReloadInitialize() => throw new NotImplementedException();

    public static byte[] Compress(string text) => throw new NotImplementedException();

    public static string? Decompress(byte[] bytes) => throw new NotImplementedException();
}

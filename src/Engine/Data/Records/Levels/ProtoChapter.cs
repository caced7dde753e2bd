using MarzelMatch.Data;

/// <summary>A chapter of the level map: a stretch of levels of one region.</summary>
[ProtoDerivedFromData(450)]
public class ProtoChapter : ProtoData
{
    private static ProtoChapter[]? _chapters;

    [Field(2), ProtoIdReferenceValidator(typeof(ProtoRegion))] public string? regionName { get; set; }
    [Field(3)] public int firstLevel { get; set; }
    [Field(4)] public int levelCount { get; set; }
    [Field(5), StringReferenceValidator("Regions")] public string? nameLocKey { get; set; }
    [Field(6), IconReferenceValidator] public string? iconName { get; set; }
    [Field(7), IconReferenceValidator] public string? backgroundName { get; set; }
    [Field(8)] public bool isFuture { get; set; } // not yet released; never the chapter of a level

    /// <summary>All chapters in the order of the data; null before there is a database.</summary>
    public static ProtoChapter[]? GetChapters() => _chapters ??= JXProtoDatabase.GetDataByType<ProtoChapter>(true)?.Values.ToArray();

    public static void ReloadInitialize() => _chapters = null;

    /// <summary>The furthest chapter that is yet to come.</summary>
    public static ProtoChapter? GetFutureChapter() => JXProtoDatabase.GetDataByType<ProtoChapter>(true)?.Values
        .Where(chapter => chapter.isFuture && chapter.GetRegion() is { omitFromProgression: false })
        .MaxBy(chapter => chapter.firstLevel);

    public ProtoRegion? GetRegion() => LevelCatalog.getRegions()?.FirstOrDefault(region => region.id == regionName);
}

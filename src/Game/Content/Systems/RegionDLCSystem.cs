using System.Globalization;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The regions of the map: each is a group that says which levels lie in it.</summary>
public sealed class RegionDLCSystem(Component coroutineHost) : BaseDLCSystem(coroutineHost)
{
    private const string BATCH_NAME_TIER1 = "Tier1RegionDLCSystem";
    private const string kBaseRegion = "Region000";
    private const string Levels = "levels";

    private readonly List<string> _tier0ExplicitGroups = [kBaseRegion];
    private readonly HashSet<string> Tier0Files = [];

    /// <summary>From the first to the last level, with both.</summary>
    private readonly record struct LevelRange(int StartLevel, int EndLevel)
    {
        public bool Contains(int level) => StartLevel <= level && level <= EndLevel;
    }

    /// <summary>Whoever has won the last level there is looks one further, to where the next one will be.</summary>
    private static int GetCurrentLevel()
    {
        if (GameProgressManager.Instance.OrNull() is not { } progress) return 0;
        var level = progress.GetMaxLevelUnlocked();
        return level == progress.GetLastLevelBeforeOutOfContent()
            && EndContentManager.Instance.OrNull() is { } end && end.hasCompletedLastLevel() && !end.HasCompletedMaxLevelPossible() ? level + 1 : level;
    }

    public override Batch CreateTier0Batch(DlcFrameworkConfig config)
    {
        var batch = new Batch(config, "Tier0RegionBatch");
        foreach (var group in Regions(config.Manifest))
            foreach (var file in group.Files ?? [])
            {
                if (!IsData(file) || !IsOnThisMachine(config, group, file)) continue;
                batch.AddFile(group, file);
                Tier0Files.Add(file.Path!);
            }

        fileLoadableCache.Clear();
        return Take(batch);
    }

    public override Batch CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest) => Take(CreateBatch(config, BATCH_NAME_TIER1, GetCurrentLevel()));

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest)
    {
        var level = state?.Level ?? 0;
        return !LevelKinds.Of(level).IsOnTheWay ? null : TakeIfDifferent(CreateBatch(config, "GameStateRegionDLCSystem", level));
    }

    public override Batch CreateBatchForNewManifest(DlcFrameworkConfig config) => CreateBatch(config, "NewManifestRegionDLCSystem", GetCurrentLevel());

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) =>
        KeepInBackground(config, () => BatchOf(config, "RegionBackgroundBatch", Regions(config.Manifest)));

    public override ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason) =>
        Compare(manifest, newManifest, TestFor(GetCurrentLevel()), out manifestInsufficientReason, out newManifestInsufficientReason);

    public override ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        state is null or { Level: 0 } ? ManifestSufficiency.ManifestSufficient : Compare(manifest, newManifest, TestFor(state.Level));

    private static IEnumerable<ManifestGroup> Regions(Manifest? manifest) =>
        manifest?.Groups?.Where(static group => DLCConsts.StartWithRegionScopePrefix(group.Name)) ?? [];

    private Batch CreateBatch(DlcFrameworkConfig config, string name, int level)
    {
        if (level < 1)
        {
            JXDebugLog.SplunkLog(
                FormattableString.Invariant($"Region DLC System requested an inappropriate level number '{level}'!"), "DLCSystem", "",
                JXDebugLog.LogLevel.DEBUG);
            level = 1;
        }

        var batch = new Batch(config, name);
        foreach (var region in Regions(config.Manifest))
        {
            if (RangeOf(region).Contains(level)) batch.AddGroupAndDependencies(region);
            foreach (var group in _tier0ExplicitGroups)
                if (config.Manifest!.GetGroupByName(group) is { } always) batch.AddGroup(always);
        }

        return batch;
    }

    private static ManifestGroup? FindGroupForLevel(Manifest manifest, int level) =>
        Regions(manifest).FirstOrDefault(region => RangeOf(region).Contains(level));

    private static ManifestTest TestFor(int level) => (manifest, out reason) =>
    {
        reason = !LevelKinds.Of(level).IsOnTheWay ? "" // those beside the way lie in no region
            : manifest == null ? "NullManifest"
            : FindGroupForLevel(manifest, level) == null ? FormattableString.Invariant($"MissingGroup for Level {level}") : "";
        return reason == "";
    };

    /// <summary>A region that doesn't say it holds no level.</summary>
    private static LevelRange RangeOf(ManifestGroup region) =>
        region.Meta is JsonMap meta && meta.GetValueOrDefault(Levels) is string range ? MakeLevelRange(range) : new(-1, -1);

    private static LevelRange MakeLevelRange(string range)
    {
        var parts = range.Split('-');
        return new(NumberAt(parts, 0), NumberAt(parts, 1));
    }

    private static int NumberAt(string[] parts, int place) =>
        place < parts.Length && int.TryParse(parts[place], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : -1;
}

using System.Collections;
using System.IO.Compression;
using Orvane.Core.Util;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>
/// The scripts of the levels. They come in packs of neighbouring levels; the packs that the player needs now are unpacked into the tuning
/// manager, all others wait on the machine.
/// </summary>
public sealed partial class LevelDLCSystem : BaseDLCSystem
{
    private const string kLevelManifestGroup = "levels";
    private const string ScriptExtension = ".txt";

    /// <summary>By their paths in the manifest.</summary>
    private readonly HashSet<string> loadedLevelPacks = [];

    public LevelDLCSystem(Component coroutineHost) : base(coroutineHost) => GameTuningManager.FindElsewhere = FindOnThisMachine;

    private static ProtoArcadeLevel? PlayersLevel => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel();

    public override Batch CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest)
    {
        var batch = new Batch(config, "Tier1LevelDLCSystem");
        if (PlayersLevel is not { } level) JXDebugLog.SplunkLog("Current level was null, so it will not be added to batch.", "", "", JXDebugLog.LogLevel.DEBUG);
        else AddPackOf(batch, config.Manifest, level);
        foreach (var other in LevelsOfSpecialModes()) AddPackOf(batch, config.Manifest, other);
        return Take(batch);
    }

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest)
    {
        var batch = new Batch(config, "GameStateLevelDLCSystem");
        var number = state?.Level ?? 0;
        if (DevLoadingManager.GetLevelFromNumber(number) is not { } level)
        {
            JXDebugLog.SplunkLog(
                FormattableString.Invariant($"Level {number} could not be found, so it will not be added to batch."), "", "", JXDebugLog.LogLevel.DEBUG);
        }
        else
        {
            if (!differentManifest && level.DoesScriptExists()) return null;
            AddPackOf(batch, config.Manifest, level);
        }

        var group = config.Manifest?.GetGroupByName(kLevelManifestGroup);
        foreach (var file in group?.Files ?? [])
            if (loadedLevelPacks.Contains(file.Path!)) batch.AddFileAndDependencies(group!, file); // or else the unload would clear them
        if (currentBatch == null || new BatchDiff(currentBatch.Entries, batch.Entries).RightOnly.Count > 0) return Take(batch);
        batch.Dispose();
        return null;
    }

    public override Batch CreateBatchForNewManifest(DlcFrameworkConfig config)
    {
        var batch = new Batch(config, "NewManifestLevelDLCSystem");
        AddPackOf(batch, config.Manifest, PlayersLevel);
        return batch;
    }

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) =>
        KeepInBackground(config, () => BatchOf(config, "BackgroundLevelDLCSystem", config.Manifest?.GetGroupByName(kLevelManifestGroup)));

    public override ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason) =>
        Compare(manifest, newManifest, TestFor(PlayersLevel), out manifestInsufficientReason, out newManifestInsufficientReason);

    public override ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        Compare(manifest, newManifest, TestFor(DevLoadingManager.GetLevelFromNumber(state?.Level ?? 0)));

    public override IEnumerator SynchronizedUnload(BatchContext context, Ref<bool> result)
    {
        batchDiff = new BatchDiff(currentBatch?.Entries, toBeLoadedBatch?.Entries);
        foreach (var file in batchDiff.LeftOnly.Select(static entry => entry.File))
        {
            if (file?.Meta is not JsonList scripts) continue;
            foreach (var script in scripts.OfType<string>()) GameTuningManager.Instance.OrNull()?.ClearLevel(ScriptNameOf(script));
            loadedLevelPacks.Remove(file.Path!);
        }

        result.Value = true;
        yield break;
    }

    public override IEnumerator SynchronizedLoad(
        BatchContext context, Ref<bool> result, Ref<string> failureGroup, Ref<string> failureFile, Ref<string> failureMsg)
    {
        foreach (var entry in batchDiff?.RightOnly ?? [])
        {
            if (entry.File?.Path is not { Length: > 0 } path || entry.LoadableFileRef is not { FullPath.Length: > 0 } pack || loadedLevelPacks.Contains(path))
                continue;
            yield return CoroutineHost.StartRoutine(LoadLevelZip(pack));
            loadedLevelPacks.Add(path);
        }

        MakeCurrent();
        result.Value = true;
    }

    protected override void OnDispose() => GameTuningManager.FindElsewhere = null;

    /// <summary>Where each of the other ways to play stands.</summary>
    private static IEnumerable<ProtoArcadeLevel?> LevelsOfSpecialModes() =>
    [
        GoldenTicketManager.Instance.OrNull()?.GetLastUnlockedLevel(),
        EndOfContentFeatureManager.Instance.OrNull()?.CurrentLevel,
        DevLoadingManager.GetLevelFromName(DailyLevelManager.Instance.OrNull()?.GetActiveDailyLevelData()?.levelId ?? ""),
        ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.CurrentLevel,
        .. RorevUverContext.Region?.levels ?? [],
    ];

    private static void AddPackOf(Batch batch, Manifest? manifest, ProtoArcadeLevel? level)
    {
        var group = manifest?.GetGroupByName(kLevelManifestGroup);
        if (level != null && FindFileInZips(group, level.scriptName + ScriptExtension) is { } pack) batch.AddFileAndDependencies(group!, pack);
    }

    /// <summary>The pack that has a script of that name.</summary>
    private static ManifestFile? FindFileInZips(ManifestGroup? group, string fileName) =>
        group?.Files?.Find(file => file.Meta is JsonList scripts && scripts.Contains(fileName));

    private static ManifestTest TestFor(ProtoArcadeLevel? level) => (manifest, out reason) =>
    {
        reason = manifest == null ? "NullManifest"
            : level == null ? "NullLevel"
            : FindFileInZips(manifest.GetGroupByName(kLevelManifestGroup), level.scriptName + ScriptExtension) == null ? "UnabledToFindLevel "
                + level.scriptName
            : "";
        return reason is "" or "NullLevel";
    };

    private static string ScriptNameOf(string fileName) => fileName.LastIndexOf('.') is >= 0 and var end ? fileName[..end] : fileName;
}

using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The squads.</summary>
public sealed class SquadsDLCSystem(Component coroutineHost) : WholeGroupDLCSystem(coroutineHost, KSquadsGroup)
{
    private const string KSquadsGroup = "Squads";
    private const string MainDialog = "SquadsMainDialog";

    public static bool DlcPresent => JXUIManager.Instance.OrNull()?.GetCustomDialogPrefab(MainDialog) != null && JXAssetManager.IsBundleLoaded("squads");

    protected override string GameStateName => "GameStateSquadsBatch";
    protected override string NewManifestName => "NewManifestSquadsDLCSystem";
    protected override string BackgroundName => "BackgroundSquadsDLCSystem";
    protected override bool IsPresent => DlcPresent;

    public override Batch? CreateTier0Batch(DlcFrameworkConfig config)
    {
        if (GroupIn(config) is not { } group) return null;
        var batch = BatchOf(config, "Tier0SquadBatch", group, file => (file.IsProtoDB || file.IsLoc) && IsOnThisMachine(config, group, file));
        fileLoadableCache.Clear();
        return Take(batch);
    }

    /// <summary>Whoever can join a squad needs its pictures now, so they are fetched if they are missing.</summary>
    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest) =>
        SquadsManager.IsEligible(false) && GroupIn(config) is { } group ? Take(BatchOf(config, "Tier1SquadsBatch", group, static file => file.IsBundle)) : null;

    protected override bool IsAskedForBy(DlcGameState state) => state.Squads;
}

using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>
/// A group that nobody waits for: what is here is loaded, the rest comes in the background. A file counts as missing until the manifest
/// changes or the game starts anew, even when it has come meanwhile.
/// </summary>
public abstract class OptionalGroupDLCSystem(Component coroutineHost, string groupName) : BaseDLCSystem(coroutineHost)
{
    protected abstract string Tier1Name { get; }
    protected abstract string GameStateName { get; }
    protected abstract string NewManifestName { get; }
    protected abstract string BackgroundName { get; }

    public override Batch CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest) => Take(CreateBatch(config, Tier1Name));

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        TakeIfDifferent(CreateBatch(config, GameStateName));

    public override Batch CreateBatchForNewManifest(DlcFrameworkConfig config) => BatchOf(config, NewManifestName, GroupIn(config));

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) =>
        KeepInBackground(config, () => BatchOf(config, BackgroundName, GroupIn(config)));

    private ManifestGroup? GroupIn(DlcFrameworkConfig config) => config.Manifest?.GetGroupByName(groupName);

    private Batch CreateBatch(DlcFrameworkConfig config, string name)
    {
        var group = GroupIn(config);
        return BatchOf(config, name, group, file => IsOnThisMachine(config, group!, file));
    }
}

using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>
/// The content of one kind of live event: its calendar, what all its events share, and a group for each event. The kind's manager says which
/// events are near.
/// </summary>
/// <param name="tier0Groups">Wanted at every boot: the calendar, and what all events share.</param>
public abstract partial class BaseEventDLCSystem(Component coroutineHost, params string[] tier0Groups) : BaseDLCSystem(coroutineHost)
{
    private const string kForceDownload = "forceDownload";

    private readonly Stack<ManifestGroup> _groups = [];
    private readonly HashSet<string> _examinedGroups = [];
    private readonly HashSet<string> _tier0Files = [];
    private HashSet<string>? _dlcScopes;

    /// <summary>Exactly this class is asked for.</summary>
    public abstract Type EventManagerType { get; }

    public virtual EventTypeManager? EventTypeManager => EventManager.Instance.OrNull()?.GetEventManagerByType(EventManagerType);

    /// <summary>Whose states this system serves; what derives from it is served, too.</summary>
    protected virtual Type ServedManagerType => EventManagerType;

    protected abstract string BatchNameSuffix { get; }

    public virtual string GetBatchName(BatchContext context) => context + BatchNameSuffix;

    /// <summary>Whether a group belongs to one of the kind's events.</summary>
    public abstract bool StartWithScopePrefix(string groupName);

    public virtual bool IsGameStateValid(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        state?.EventTypeManager.OrNull() is { } manager && ServedManagerType.IsInstanceOfType(manager) && (differentManifest || !manager.DlcPresent);

    public virtual bool IsDLCEnabled(BatchContext context) => context == BatchContext.Tier0 || EventTypeManager.OrNull() is { IsDlcEnabled: true };

    public virtual bool EventTypeIsActive() => EventTypeManager.OrNull()?.Context is { CurrentEventId.Length: > 0, IsAnyEventAvailableForMe: true };

    public virtual HashSet<string>? GetRequiredDlcScopes()
    {
        if (EventTypeManager.OrNull() is not { } manager) return null;
        _dlcScopes?.Clear();
        manager.GetRequiredDlcScopes(ref _dlcScopes);
        return _dlcScopes;
    }

    /// <summary>
    /// Whether the whole group is wanted. While no event of the kind runs, no group brings data that weren't there at the boot: they could
    /// only be read after a restart.
    /// </summary>
    public virtual bool IsGroupValid(ManifestGroup group, BatchContext context, DlcGameState? state)
    {
        if (context == BatchContext.Tier0 || !StartWithScopePrefix(group.Name)) return false;
        if (context == BatchContext.BackgroundFetch) return true;
        if (context is BatchContext.Tier1 or BatchContext.GameState && !EventTypeIsActive() && BringsNewData(group)) return false;
        return GetRequiredDlcScopes()?.Contains(group.Name) == true;
    }

    public virtual List<string>? ExplicitGroupsForBatch(BatchContext context) => context == BatchContext.Tier0 ? [.. tier0Groups] : null;

    public virtual bool IsManifestSufficient(Manifest? manifest, out string insufficientReason)
    {
        insufficientReason = manifest == null ? "NullManifest" : "";
        return manifest != null;
    }

    public override ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason) =>
        Compare(manifest, newManifest, IsManifestSufficient, out manifestInsufficientReason, out newManifestInsufficientReason);

    public override ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        Compare(manifest, newManifest, IsManifestSufficient);

    /// <summary>What has come can bring new events: the calendar is made anew once nothing is being loaded.</summary>
    protected override void OnNewFilesLoaded(BatchContext context)
    {
        var (when, stage) = context == BatchContext.Tier0
            ? (BatchContext.Tier1, DLCCoordinatorBase.BatchContextCallbackStage.Start)
            : (context, DLCCoordinatorBase.BatchContextCallbackStage.Complete);
        DLCCoordinatorBase.Instance.OrNull()?.InvokeOnContext(when, stage, ReloadEventScheduler);
    }

    private void ReloadEventScheduler() => EventTypeManager.OrNull()?.ReloadEventScheduler();

    private bool BringsNewData(ManifestGroup group)
    {
        _examinedGroups.Clear();
        _groups.Clear();
        _groups.Push(group);
        while (_groups.TryPop(out var current))
        {
            if (!_examinedGroups.Add(current.Name)) continue;
            if (current.Files?.Exists(file => IsData(file) && !_tier0Files.Contains(file.Path!)) == true) return true;
            foreach (var needed in current.Groups ?? []) _groups.Push(needed);
        }

        return false;
    }
}

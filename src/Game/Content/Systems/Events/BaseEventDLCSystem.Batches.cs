/*
 * Chooses the files of an event kind for each batch. CreateTier0Batch picks single files and
 * records their paths in _tier0Files; Populate and BringsNewData later read that set to tell which
 * data the boot didn't take, so the boot batch has to be built first. The other methods check
 * whether the kind is enabled and leave the choice to Populate, which asks IsGroupValid about
 * whole groups. Both ways begin with Gather, which refills a dictionary kept from call to call.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>Which files each batch holds.</summary>
public abstract partial class BaseEventDLCSystem
{
    private readonly OrderedDictionary<string, ManifestGroup> _tier0Groups = [];
    private readonly OrderedDictionary<string, ManifestGroup> _populateBatchGroups = [];

    public override Batch? CreateTier0Batch(DlcFrameworkConfig config)
    {
        var batch = new Batch(config, GetBatchName(BatchContext.Tier0));
        var always = ExplicitGroupsForBatch(BatchContext.Tier0) ?? [];
        Gather(_tier0Groups, config.Manifest, always, StartWithScopePrefix);
        List<BatchEntry> added = [];
        foreach (var (name, group) in _tier0Groups)
            foreach (var file in group.Files ?? [])
            {
                if (Batch.CanSkipLocFile(file)) continue;
                // A group named for the boot gives its files whether they are here or not; another
                // group gives only data that IsOnThisMachine accepts.
                if (!always.Contains(name) && !(IsData(file) && IsOnThisMachine(config, group, file))) continue;
                batch.AddFileAndDependencies(group, file, added);
                _tier0Files.Add(file.Path!);
            }

        // What was reported in added counts as taken, too, or later batches would see those data
        // files as new.
        foreach (var entry in added) _tier0Files.Add(entry.File!.Path!);
        fileLoadableCache.Clear();
        if (batch.Entries.Count > 0) return Take(batch);
        // Take isn't reached here, so the field would otherwise keep the batch of an earlier call.
        toBeLoadedBatch = null;
        return null;
    }

    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest)
    {
        if (IsDLCEnabled(BatchContext.Tier1)) return Take(Populate(config, BatchContext.Tier1, null));
        toBeLoadedBatch = null;
        return null;
    }

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        IsGameStateValid(config, state, differentManifest) && IsDLCEnabled(BatchContext.GameState)
            ? TakeIfDifferent(Populate(config, BatchContext.GameState, state))
            : null;

    /// <summary>
    /// Returned without Take, so toBeLoadedBatch stays as it was.
    /// </summary>
    public override Batch? CreateBatchForNewManifest(DlcFrameworkConfig config) =>
        IsDLCEnabled(BatchContext.NewManifest) ? Populate(config, BatchContext.NewManifest, null) : null;

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) =>
        KeepInBackground(config, () => IsDLCEnabled(BatchContext.BackgroundFetch) ? Populate(config, BatchContext.BackgroundFetch, null) : null);

    private Batch Populate(DlcFrameworkConfig config, BatchContext context, DlcGameState? state)
    {
        var batch = new Batch(config, GetBatchName(context));
        Gather(_populateBatchGroups, config.Manifest, ExplicitGroupsForBatch(context) ?? [], static _ => true);
        // A running event gets in tier 1 the data that the boot passed over, even from groups that
        // IsGroupValid refuses.
        var takesAllData = context == BatchContext.Tier1 && EventTypeIsActive();
        foreach (var (name, group) in _populateBatchGroups)
        {
            if (!StartWithScopePrefix(name)) continue;
            // Only the boolean true under the key counts. It brings the bundles even where an
            // override of IsGroupValid refuses the group.
            var isForced = context == BatchContext.BackgroundFetch && group.Meta is JsonMap meta && meta.GetValueOrDefault(kForceDownload) is true;
            foreach (var file in group.Files ?? [])
                if ((isForced && file.IsBundle) || (takesAllData && IsData(file) && !_tier0Files.Contains(file.Path!)))
                    batch.AddFileAndDependencies(group, file);
            if (IsGroupValid(group, context, state)) batch.AddGroupAndDependencies(group);
        }

        return batch;
    }

    /// <summary>The named groups first, then those of the manifest that fit. One that is missing is left out.</summary>
    private static void Gather(OrderedDictionary<string, ManifestGroup> groups, Manifest? manifest, List<string> names, Func<string, bool> fits)
    {
        groups.Clear();
        foreach (var name in names)
            if (manifest?.GetGroupByName(name) is { } group) groups.TryAdd(name, group);
        // TryAdd keeps a group already put in by name at its early place. A null manifest leaves
        // the dictionary empty.
        foreach (var group in manifest?.Groups ?? [])
            if (fits(group.Name)) groups.TryAdd(group.Name, group);
    }
}

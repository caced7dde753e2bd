/*
 * Serves the boxes at the end of the levels from one group that holds both data and bundles. The
 * boot takes the data, the title adds the bundle of the current box if the player is near the end,
 * and a game state takes the boxes that it lists. The background and the new manifest ask for the
 * bundles of all boxes that EndOfContentFeatureManager names.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The chocolate boxes that are filled behind the last level.</summary>
public sealed class EOCDLCBoxesSystem(Component coroutineHost) : FixedItemsDLCSystem(coroutineHost, kEOCBoxesManifestGroup)
{
    private const string kEOCBoxesManifestGroup = "eoc_boxes";

    /// <summary>
    /// The general manifest check uses this list too, so a manifest without a bundle for one of the
    /// boxes isn't sufficient.
    /// </summary>
    protected override List<string> BackgroundItems => GetEOCBoxes();

    private static List<string> GetEOCBoxes() => EndOfContentFeatureManager.getBoxesBundleNames();

    /// <summary>The player comes near the end of the levels.</summary>
    private static bool IsEOCAccessible() => EndOfContentFeatureManager.IsWithinEligibleRangeFromEoc();

    public override Batch? CreateTier0Batch(DlcFrameworkConfig config) =>
        GroupIn(config) is { } group ? TakeTier0(config, "Tier0EOCBoxesDLCBatch", group, IsAnyData) : null;

    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest)
    {
        if (GroupIn(config) is not { } group || EndOfContentFeatureManager.Instance.OrNull() is not { } boxes) return null;
        // Far from the end this is null: no file is wanted, and an empty batch is taken.
        var current = IsEOCAccessible() ? boxes.GetEOCBoxBundle(null) : null;
        return TakeTier1(config, "Tier1EOCBoxesDLCBatch", group, file => current?.Contains(BaseNameOf(file)) == true);
    }

    /// <summary>
    /// The boxes may still have to be fetched, as nothing here tests whether they are on this
    /// machine.
    /// </summary>
    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        state?.EOCBoxes is { Count: > 0 } boxes && GroupIn(config) is { } group
            ? Take(BatchOf(config, "GameStateEOCBoxesDLCBatch", group, file => !IsAnyData(file) && boxes.Contains(BaseNameOf(file)))) : null;

    public override Batch? CreateBatchForNewManifest(DlcFrameworkConfig config) => Build(config, "NewManifestEOCBoxesDLCBatch");

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) =>
        KeepInBackground(config, () => Build(config, "BackgroundEOCBoxesDLCBatch"));

    /// <param name="eocBoxBundle">Null means that of the box which is open.</param>
    public bool IsDLCLoaded(string? eocBoxBundle) =>
        EndOfContentFeatureManager.Instance.OrNull() is not { } boxes
            || (eocBoxBundle ?? boxes.GetEOCBoxBundle(null)) is not { } bundle
            || JXAssetManager.IsBundleLoaded(bundle);

    protected override List<string>? ItemsOf(DlcGameState state) => state.EOCBoxes;

    private Batch? Build(DlcFrameworkConfig config, string name)
    {
        var boxes = GetEOCBoxes();
        // Data joins again although the boot may have taken it, because these batches don't
        // consult Tier0Files.
        return GroupIn(config) is { } group ? BatchOf(config, name, group, file => IsData(file) || boxes.Contains(BaseNameOf(file))) : null;
    }
}

using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The posters that hang on the doors while a zone is loaded.</summary>
public sealed class TravelPostersDLCSystem(Component coroutineHost) : OptionalGroupDLCSystem(coroutineHost, "TravelPosters")
{
    public static bool DlcPresent => JXAssetManager.IsBundleLoaded("travelposters");

    protected override string Tier1Name => "Tier1TravelPostersDLCSystem";
    protected override string GameStateName => "GameStateTravelPostersDLCSystem";
    protected override string NewManifestName => "TravelPostersNewManifest";
    protected override string BackgroundName => "TravelPostersBackgroundBatch";
}

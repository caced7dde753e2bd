using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;

/// <summary>Pictures of the kitchen and its boxes that come later than the program.</summary>
public sealed partial class EndOfContentFeatureManager
{
    /// <summary>All that it shows is here, with the box that is being filled. What the program brings along always is.</summary>
    public static bool IsDLCReady => ModeDialogs.HasPictures<EOCDLCSystem>()
        && (DLCCoordinatorBase.Instance.OrNull()?.GetGameDLCSystem(typeof(EOCDLCBoxesSystem)) is not EOCDLCBoxesSystem boxes || boxes.IsDLCLoaded(null));

    /// <summary>None as long as nobody cooks.</summary>
    public static List<string> getBoxesBundleNames() =>
        IsTeaserEligible ? [.. EOCBoxManager.Boxes.Select(static box => box.DLCScopeName).OfType<string>().Where(static name => name != "")] : [];

    /// <param name="box">Null for the one that is being filled.</param>
    public string? GetEOCBoxBundle(string? box) =>
        EOCBoxManager.Boxes.FirstOrDefault(one => one.Id == (box ?? BoxManager.GetActiveBox()?.Id))?.DLCScopeName is { Length: > 0 } bundle ? bundle : null;

    private void LoadOrDownloadDLC(Action whenReady) =>
        ModeDialogs.WithContent(this, DlcGameStateFactory.BuildEocDlcGameState(GetEOCBoxBundle(null) is { } box ? [box] : null), whenReady);
}

/// <summary>Boxes whose pictures come later than the program.</summary>
public sealed partial class EndOfContentFeatureManager
{
    /// <summary>None as long as nobody cooks.</summary>
    public static List<string> getBoxesBundleNames() =>
        IsTeaserEligible ? [.. EOCBoxManager.Boxes.Select(static box => box.DLCScopeName).OfType<string>().Where(static name => name != "")] : [];

    /// <param name="box">Null for the one that is being filled.</param>
    public string? GetEOCBoxBundle(string? box) =>
        EOCBoxManager.Boxes.FirstOrDefault(one => one.Id == (box ?? BoxManager.GetActiveBox()?.Id))?.DLCScopeName is { Length: > 0 } bundle ? bundle : null;
}

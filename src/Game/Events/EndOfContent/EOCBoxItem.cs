/// <summary>A sweet in its place.</summary>
public sealed record EOCBoxItem(EOCBoxData Box, int PositionInBox)
{
    public string Picture => Box.Items[PositionInBox];

    public string Id => $"{Box.Id.Replace("sweet-box-", "", StringComparison.Ordinal)}_{Picture}";

    public string Name => QLoc.T("Dialogs", Id + "_name");
}

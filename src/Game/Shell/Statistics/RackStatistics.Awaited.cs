/// <summary>
/// Holds tallies of play on a rack: the combo counts can be set from outside, while the colour
/// counts rise only through CountColor, which asks the current rack's colour set what the given
/// index is called.
/// </summary>
public class RackStatistics
{
    public int SplitterSplitterCombo { get; set; }
    public int ButterflySplitterCombo { get; set; }
    public int ButterflyBubbleCombo { get; set; }
    public int ButterflyButterflyCombo { get; set; }
    public int EmeraldCount { get; private set; }
    public int RibbonCount { get; private set; }
    public int PoppiesCount { get; private set; }
    public int BrickCount { get; private set; }

    /// <summary>How many fruits of the first four colours have popped.</summary>
    public void CountColor(int foodIndex)
    {
        // Without a rack the name is null; null or another colour's name matches no case and
        // counts nothing.
        switch (GameSession.Rack.OrNull()?.ColorSet.GetColorHintName(foodIndex))
        {
            case "Green": EmeraldCount++; break;
            case "Blue": RibbonCount++; break;
            case "Red": PoppiesCount++; break;
            case "Yellow": BrickCount++; break;
        }
    }

    public void ProcessMatches(List<PieceMatch> matches) { }
    public void ResetFirstMatch() { }
    public void TrackStats() { }
}

// What the board asks of the game around it and isn't built yet. Whoever builds one deletes it here.

public class GameplayStats
{
    public enum ObjectiveType
    {
        Main = 0,
        Sub = 1,
    }

    /// <summary>
    /// Static, so the count outlasts a level and stays as it is until somebody sets it.
    /// </summary>
    public static int CascadeItemCount { get; set; }

    public static void OnLevelStarted() { }
}

public class RackStatistics
{
    public int SplitterSplitterCombo { get; set; }
    public int ButterflySplitterCombo { get; set; }
    public int ButterflyBubbleCombo { get; set; }
    public int ButterflyButterflyCombo { get; set; }
    /// <summary>
    /// These four counts start at 0 with a new object and can only go up, by one for each matching
    /// call of CountColor.
    /// </summary>
    public int EmeraldCount { get; private set; }
    public int RibbonCount { get; private set; }
    public int PoppiesCount { get; private set; }
    public int BrickCount { get; private set; }

    /// <summary>How many fruits of the first four colours have popped.</summary>
    public void CountColor(int foodIndex)
    {
        // The name decides and not the index, because the index is looked up in the colour set of
        // the current board. An index named "Red" there raises PoppiesCount. Without a board the
        // name is null, and that, like a name not listed, counts nothing.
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

public class OrderBoardPowerup;

public enum LeaguePieceType
{
    /// <summary>
    /// Zero, so a piece type that nobody has set reads as Invalid.
    /// </summary>
    Invalid = 0,
    Seeker = 1,
    Splitter = 2,
    Bubble = 3,
    Gobstopper = 4,
    Colorsplash = 5,
    Moves = 6,
}

public static class GameBonusManager
{
    public static bool IsAvailable => false;

    public static bool CurrentlyActive => false;

    /// <summary>
    /// Not an iterator: it throws at the call and not at the first step of a routine.
    /// </summary>
    public static System.Collections.IEnumerator CheckBonusState() => throw new NotImplementedException();
}

public class NeighborBoostManager : Component
{
    /// <summary>
    /// Null, so a call through ?. ends here and never reaches the methods that throw.
    /// </summary>
    public static NeighborBoostManager? Instance => null;

    public BoostInfo? PendingBoost => null;

    public string? ConsumeBoost() => throw new NotImplementedException();

    public string DebugAwardNeighborBoost(string id) => throw new NotImplementedException();

    public class BoostInfo;
}

public static class NeighborBoost
{
    public static void Setup(RackPiece piece, NeighborBoostManager.BoostInfo boost) => throw new NotImplementedException();
}

public static class OrderBoardMachineManager
{
    public static int PowerUpBatchNumber { get; set; }
}

/// <summary>How a simulated game ended.</summary>
/// <param name="Result">What is kept of it.</param>
/// <param name="Seconds">How long the board moved, without the time that a person thinks.</param>
/// <param name="Missing">The goals that were still open, when it was lost.</param>
/// <param name="MissingPercent">How much of its goals was, on average.</param>
/// <param name="Error">Why it couldn't be played to its end.</param>
public sealed record SimulatedGame(
    SimulatorSeedData Result, int MovesLeft, int Stars, int Seconds, string Missing = "", int MissingPercent = 0, string Error = "")
{
    public int Seed => Result.seed;
    public bool IsWon => Result.isWin;
    public int Score => Result.score;

    /// <summary>Won with less than a third of the moves: rather by chance than by playing.</summary>
    public bool IsQuick => IsWon && Result.maxMoves > 0 && Result.moveUsage * 3 < 1;
}

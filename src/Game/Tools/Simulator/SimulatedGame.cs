/// <summary>How a simulated game ended.</summary>
/// <param name="Seconds">How long the board moved, without the time that a person thinks.</param>
/// <param name="Missing">The goals that were still open, when it was lost.</param>
/// <param name="Error">Why it couldn't be played to its end.</param>
public sealed record SimulatedGame(int Seed, bool IsWon, int MovesMade, int MovesLeft, int Score, int Stars, int Seconds, string Missing = "", string Error = "");

/// <summary>How a simulated game ended.</summary>
/// <param name="Error">Why it couldn't be played to its end.</param>
public sealed record SimulatedGame(int Seed, bool IsWon, int MovesMade, int MovesLeft, int Score, int Steps, string Error = "");

namespace CoreRack;

/// <summary>How an attempt at a level has ended.</summary>
/// <param name="Level">The name by which it is opened.</param>
/// <param name="IsFirstWin">It had never been won before.</param>
/// <param name="Stars">0 to 3, with fractions.</param>
public sealed record LevelEnd(string Level, bool IsWon, int MovesLeft, bool IsFirstWin, float Stars);

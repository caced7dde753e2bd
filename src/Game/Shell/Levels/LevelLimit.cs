using System.Globalization;

/// <summary>What a level gives its player: a number of moves or, where those have no end, time.</summary>
public static class LevelLimit
{
    /// <summary>Empty where neither ends the level.</summary>
    public static string Number(Rack rack) =>
        rack.WinLose.GetMovesRemaining() is >= 0 and var moves ? moves.ToString(CultureInfo.InvariantCulture)
            : rack.SecondsLeft >= 0 ? Clock(rack.SecondsLeft)
            : "";

    public static string Clock(int seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");
}

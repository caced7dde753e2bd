using System.Globalization;

namespace MarzelMatch.Simulator;

/// <summary>A game as one line of text, by which the processes report.</summary>
internal static class GameLine
{
    public static string Write(int level, SimulatedGame game) =>
        string.Join('\t', level, game.Seed, game.IsWon, game.MovesMade, game.MovesLeft, game.Score, game.Stars, game.Seconds, game.Missing, game.Error.ReplaceLineEndings(" "));

    public static (int Level, SimulatedGame Game) Read(string line)
    {
        var parts = line.Split('\t');
        return (Number(0), new SimulatedGame(Number(1), bool.Parse(parts[2]), Number(3), Number(4), Number(5), Number(6), Number(7), parts[8], parts[9]));

        int Number(int index) => int.Parse(parts[index], CultureInfo.InvariantCulture);
    }
}

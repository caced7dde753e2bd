using System.Globalization;
using System.Text.Json;

namespace MarzelMatch.Simulator;

/// <summary>A game as one line of text, by which the processes report.</summary>
internal static class GameLine
{
    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    /// <param name="stats">What was counted, if anybody wants to know.</param>
    public static string Write(int level, SimulatedGame game, TesselStat[]? stats) =>
        string.Join('\t', level, JsonSerializer.Serialize(game.Result, Form), game.MovesLeft, game.Stars, game.Seconds, game.Missing, game.MissingPercent, game.Error.ReplaceLineEndings(" "), JsonSerializer.Serialize(stats, Form));

    public static (int Level, SimulatedGame Game, TesselStat[]? Stats) Read(string line)
    {
        var parts = line.Split('\t');
        return (Number(0), new SimulatedGame(JsonSerializer.Deserialize<SimulatorSeedData>(parts[1], Form)!, Number(2), Number(3), Number(4), parts[5], Number(6), parts[7]), JsonSerializer.Deserialize<TesselStat[]>(parts[8], Form));

        int Number(int index) => int.Parse(parts[index], CultureInfo.InvariantCulture);
    }
}

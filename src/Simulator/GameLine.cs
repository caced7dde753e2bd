using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace MarzelMatch.Simulator;

/// <summary>A game as one line of text, by which the processes report.</summary>
internal static partial class GameLine
{
    /// <param name="stats">What was counted, if anybody wants to know.</param>
    public static string Write(int level, SimulatedGame game, TesselStat[]? stats) =>
        string.Join('\t', level,
            JsonSerializer.Serialize(game.Result, Form.Default.SimulatorSeedData),
            game.MovesLeft, game.Stars, game.Seconds, game.Missing, game.MissingPercent,
            game.Error.ReplaceLineEndings(" "),
            stats == null ? "null" : JsonSerializer.Serialize(stats, Form.Default.TesselStatArray));

    public static (int Level, SimulatedGame Game, TesselStat[]? Stats) Read(string line)
    {
        var parts = line.Split('\t');
        return (Number(0),
            new SimulatedGame(
                JsonSerializer.Deserialize(parts[1], Form.Default.SimulatorSeedData)!, Number(2), Number(3), Number(4), parts[5], Number(6), parts[7]),
            JsonSerializer.Deserialize(parts[8], Form.Default.TesselStatArray));

        int Number(int index) => int.Parse(parts[index], CultureInfo.InvariantCulture);
    }

    /// <summary>Written when the program is built: what is found out by reflection would cost each process a start of its own.</summary>
    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(SimulatorSeedData))]
    [JsonSerializable(typeof(TesselStat[]))]
    private sealed partial class Form : JsonSerializerContext;
}

using System.Globalization;
using System.Text.Json.Serialization;

/// <summary>How one game of a level ended, played by a person or by the simulator.</summary>
public sealed record LevelAttemptStats
{
    [JsonPropertyName("won")] public bool Won { get; init; }
    [JsonPropertyName("by_hand")] public bool IsByHand { get; init; }
    [JsonPropertyName("moves_taken")] public int MovesTaken { get; init; }
    [JsonPropertyName("moves_remaining")] public int MovesRemaining { get; init; }
    [JsonPropertyName("score")] public int Score { get; init; }
    [JsonPropertyName("stars")] public float Stars { get; init; }
    [JsonPropertyName("shuffles")] public int Shuffles { get; init; }

    /// <summary>How much fruit a move cleared.</summary>
    [JsonPropertyName("explosiveness")] public float Explosiveness { get; init; }

    /// <summary>The goals that were open when it was lost.</summary>
    [JsonPropertyName("missing")] public string Missing { get; init; } = "";

    /// <summary>The way out of a <see cref="GameCopy"/>.</summary>
    public string Write() => string.Create(CultureInfo.InvariantCulture, $"{(Won ? 1 : 0)}|{MovesTaken}|{MovesRemaining}|{Score}|{Stars}|{Shuffles}|{Explosiveness}|{Missing}");

    public static LevelAttemptStats Read(string line)
    {
        var words = line.Split('|');
        return new LevelAttemptStats
        {
            Won = words[0] == "1", MovesTaken = Whole(1), MovesRemaining = Whole(2), Score = Whole(3), Stars = float.Parse(words[4], CultureInfo.InvariantCulture), Shuffles = Whole(5),
            Explosiveness = float.Parse(words[6], CultureInfo.InvariantCulture), Missing = words[7],
        };

        int Whole(int index) => int.Parse(words[index], CultureInfo.InvariantCulture);
    }
}

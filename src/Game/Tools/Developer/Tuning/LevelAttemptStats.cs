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

    [JsonPropertyName("targets")] public List<TargetState> Targets { get; init; } = [];

    /// <summary>What the morning paper's puzzle counts beside them, which has no end but the last move.</summary>
    [JsonPropertyName("daily_level_goal_collected")] public int? DailyGoal { get; init; }

    /// <summary>After how much its meter would have been full next.</summary>
    [JsonPropertyName("daily_level_goal_milestone")] public int? DailyMilestone { get; init; }

    /// <summary>The move in which it was full for the first time, or else the last one.</summary>
    [JsonPropertyName("daily_level_move_milestone_hit")] public int? DailyMilestoneMove { get; init; }

    /// <summary>The way out of a <see cref="GameCopy"/>.</summary>
    public string Write() => string.Create(CultureInfo.InvariantCulture,
        $"{(Won ? 1 : 0)}|{MovesTaken}|{MovesRemaining}|{Score}|{Stars}|{Shuffles}|{Explosiveness}|{Missing}|{string.Join('|', Targets.Select(static goal => string.Create(CultureInfo.InvariantCulture, $"{goal.Name}|{goal.Collected}|{goal.Goal}")))}");

    public static LevelAttemptStats Read(string line)
    {
        var words = line.Split('|');
        return new LevelAttemptStats
        {
            Won = words[0] == "1",
            MovesTaken = Whole(1),
            MovesRemaining = Whole(2),
            Score = Whole(3),
            Stars = Number(4),
            Shuffles = Whole(5),
            Explosiveness = Number(6),
            Missing = words[7],
            Targets = [.. Enumerable.Range(0, (words.Length - 8) / 3)
                .Select(goal => new TargetState(words[8 + goal * 3], Number(9 + goal * 3), Number(10 + goal * 3)))],
        };

        int Whole(int index) => int.Parse(words[index], CultureInfo.InvariantCulture);

        float Number(int index) => float.Parse(words[index], CultureInfo.InvariantCulture);
    }
}

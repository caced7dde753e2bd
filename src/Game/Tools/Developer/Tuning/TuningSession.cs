using System.Text.Json.Serialization;

/// <summary>All games of a level as it stood at one time.</summary>
public sealed class TuningSession
{
    [JsonPropertyName("id")] public int Id { get; init; }

    /// <summary>When it began, until its maker says more.</summary>
    [JsonPropertyName("desc")] public string Description { get; set; } = "";

    [JsonPropertyName("attempts")] public List<LevelAttemptStats> Attempts { get; init; } = [];

    /// <summary>Its text at that time. It stands in a file of its own, to be taken back.</summary>
    [JsonIgnore] public string Script { get; set; } = "";

    [JsonIgnore] public TuningSummary Simulated => new(Attempts.Where(static game => !game.IsByHand));

    /// <summary>A person's games are counted by themselves: nobody plays as evenly as the simulator.</summary>
    [JsonIgnore] public TuningSummary ByHand => new(Attempts.Where(static game => game.IsByHand));
}

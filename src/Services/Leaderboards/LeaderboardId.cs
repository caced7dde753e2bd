/*
 * Wraps a board's id as a value compared by its exact text; the default one has a null Value and
 * the hash 0.
 */
namespace Orvane.Qkit.Services.LeaderboardV2;

/// <summary>A board as the publisher knows it.</summary>
public readonly struct LeaderboardId(string? lid) : IEquatable<LeaderboardId>
{
    public string? Value { get; } = lid;

    /// <summary>
    /// Goes into request paths and finds the board in answers, so another text here would change
    /// both.
    /// </summary>
    public override string ToString() => Value ?? "not set";
    public override int GetHashCode() => Value?.GetHashCode() ?? 0;
    public override bool Equals(object? other) => other is LeaderboardId id && Equals(id);
    public bool Equals(LeaderboardId other) => Value == other.Value;

    public static bool operator ==(LeaderboardId one, LeaderboardId other) => one.Equals(other);
    public static bool operator !=(LeaderboardId one, LeaderboardId other) => !one.Equals(other);
}

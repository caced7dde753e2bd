namespace Orvane.Qkit.Services.Guilds;

/// <summary>An invitation, or a wish to join: of a player or of a guild.</summary>
public readonly struct GuildJoinInfo<T>(T id, long createdTimestamp, string? inviterPlayerId = null)
{
    public T Id { get; } = id;
    public long CreatedTimestamp { get; } = createdTimestamp;
    public string? InviterPlayerId { get; } = inviterPlayerId;
}

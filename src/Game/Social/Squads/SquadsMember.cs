using Orvane.Qkit.Services.Guilds;

/// <summary>Somebody of a squad, as its lists show him.</summary>
public sealed class SquadsMember(string playerId, int level, int rank, long score, string? name, string? pictureUrl, GuildRole role)
    : BaseLeaderboardMember(playerId, rank, score, name, pictureUrl)
{
    /// <param name="notes">What he shows of himself in his squad.</param>
    public SquadsMember(string playerId, long score, GuildRole role, IReadOnlyDictionary<string, object> notes) : this(
        playerId, OrvaneUtil.GetOrDefault(notes, "level", 0), 0, score, Friend.Clean(OrvaneUtil.GetOrDefault(notes, "name", "")),
        OrvaneUtil.GetOrDefault(notes, "picUrl", "") is { } picture && JXSocialPictureCache.IsPicture(picture) ? picture : "", role) =>
            IsComputer = IsMarked(notes);

    public GuildRole Role { get; } = role;

    /// <summary>How far he is on his journey.</summary>
    public int Level { get; set; } = level;
}

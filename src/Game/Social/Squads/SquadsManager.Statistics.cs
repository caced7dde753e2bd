using System.Globalization;
using Orvane.Qkit.Services.Track;

/// <content>What is counted of what he does with his squad. Events can give points for some of it.</content>
public sealed partial class SquadsManager
{
    private const string Counter = "squad";

    private static bool _isSessionTracked;

    /// <summary>As statistics name the squad.</summary>
    public string MilestoneString => _guildBlob == null ? "" : $"{_currGuildId}_{_guildBlob.Attributes?.Name}";

    public static void TrackCounter(string kingdom, string phylum = "", string classValue = "", string family = "", string genus = "", int value = 1) =>
        StatManager.TrackCount(Counter, kingdom, phylum, classValue, family, genus, Instance.OrNull()?.MilestoneString ?? "", value);

    /// <summary>With how he and his squad stand.</summary>
    public static void TrackCounterExtra(string kingdom, string phylum)
    {
        if (Instance.OrNull() is { } squads) squads.TrackState(Counter, kingdom, phylum, Write(squads.SquadsMember?.Score), squads._currGuildLevel);
    }

    /// <summary>Something that he has done with a squad, or that has become of him there.</summary>
    /// <param name="self">What he was there; null for who has just come.</param>
    private static void Track(QTrackGuildEvent done, long guildId, SquadsMember? self)
    {
        var isLeader = done is QTrackGuildsCreateGuild || (self != null && IsLeader(self.Role));
        (done.GuildSource, done.Environment, done.GuildId, done.PlayerId) = (QTrackGuildSource.GuildsService, QTrackGuildEnvironment.Dev, guildId, Own.Value);
        done.RoleRank = new QTrackGuildsRoleRank(isLeader ? QTrackGuildsRoleRank.GuildRole.Leader : QTrackGuildsRoleRank.GuildRole.Member, self?.Rank ?? 0);
        StatManager.TrackEvent(done);
    }

    private static string Write(long? number) => number?.ToString(CultureInfo.InvariantCulture) ?? "";

    /// <summary>Once in a run of the game.</summary>
    private void TrackSession()
    {
        if (_isSessionTracked || !IsEligible(true) || _guildBlob == null || SquadsMember is not { } own) return;
        _isSessionTracked = true;
        TrackState("game_stats", "my_squad_details", Write(own.Score), "", CurrentLevel);
    }

    private void TrackState(string counter, string kingdom, string phylum, string classValue, int level) =>
        StatManager.TrackCount(counter, kingdom, phylum, classValue, Write(level), Write(_guildBlob?.Attributes?.MemberCount), MilestoneString, 1);
}

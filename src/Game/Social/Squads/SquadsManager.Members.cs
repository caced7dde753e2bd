using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Guilds;

/// <content>Who is in the squad, and what each has brought it this week.</content>
public sealed partial class SquadsManager
{
    private List<SquadsMember>? _squadsMembers;

    /// <summary>How he shows himself since the members were read.</summary>
    private (string Name, string Picture, int Level)? _told;

    /// <summary>The one with the most crowns first; null without a squad.</summary>
    public List<SquadsMember>? SquadsMembers
    {
        get
        {
            if (_squadsMembers != null || _guildBlob == null) return _squadsMembers;
            _squadsMembers = GetRankedAndSortedSquadsMemberList(_guildBlob, GuildBlobMembers);
            if (_told is { } told && SquadsMember is { } own) (own.Name, own.PictureUrl, own.Level) = told;
            return _squadsMembers;
        }
    }

    /// <summary>The player himself among them.</summary>
    public SquadsMember? SquadsMember => FindMember(OwnId);

    /// <summary>Who has won the most crowns of last week. He may have left since; then only his number is known.</summary>
    public SquadsMember? PlayerOfTheWeek => OrvaneUtil.GetDictionary(Meta, "potw") is { } hero && OrvaneUtil.GetOrDefault(hero, "pid", null) is { } id
        ? FindMember(id) ?? new SquadsMember(id, 0, 0, 0, "", "", GuildRole.Member) : null;

    /// <summary>What he has won in that week.</summary>
    public long CrownsOfTheWeek => OrvaneUtil.GetDictionary(Meta, "potw") is { } hero ? OrvaneUtil.GetOrDefault(hero, "crowns", 0L) : 0;

    public static bool IsOwn(long guildId) => Instance.OrNull() is { InGuild: true } squads && squads.PlayerGuildId == guildId;
    public static bool IsLeader(GuildRole role) => role.HasFlag(GuildRole.Leader);

    public static List<SquadsMember> GetRankedAndSortedSquadsMemberList(GuildBlob guildBlob, IReadOnlyDictionary<Pid, GuildMemberView>? guildBlobMembers) =>
        GetRankedAndSortedMembersList(guildBlob.Meta == null ? null : OrvaneUtil.GetDictionary(guildBlob.Meta, "weeklyScores"), guildBlobMembers);

    /// <param name="scores">By players' numbers; whoever isn't there has none.</param>
    public static List<SquadsMember> GetRankedAndSortedMembersList(JsonMap? scores, IReadOnlyDictionary<Pid, GuildMemberView>? guildBlobMembers)
    {
        var members = new List<SquadsMember>();
        foreach (var (player, view) in guildBlobMembers ?? new Dictionary<Pid, GuildMemberView>())
        {
            var id = player.ToString()!;
            members.Add(new SquadsMember(
                id, scores == null ? 0 : OrvaneUtil.GetOrDefault(scores, id, 0L), IsLeader(view.Roles) ? GuildRole.Leader : GuildRole.Member,
                view.Meta ?? new JsonMap()));
        }

        members.SortAndUpdateRanks();
        return members;
    }

    public bool IsLeaderOfCurrentSquad(Pid pid) => FindMember(pid.ToString()) is { } member && IsLeader(member.Role);
    public bool IsMemberOfCurrentSquad(Pid pid) => FindMember(pid.ToString()) != null;
    private SquadsMember? FindMember(string? id) => SquadsMembers?.Find(member => member.PlayerId == id);
}

using Orvane.Qkit.Services.Guilds;

/// <summary>A squad as lists show it.</summary>
/// <param name="Note">What it says of itself, or how far it is.</param>
/// <param name="FromLevel">Whoever has won that one may join; 0 when the list doesn't say.</param>
public sealed record SquadFace(long Id, string Name, string Note, int Badge, int Members, int Trophies, int FromLevel, bool IsComputer)
{
    /// <summary>What can be joined; null in a list that only ranks.</summary>
    public GuildBlob? Squad { get; private init; }

    /// <summary>So as the publisher tells it; null for one that can't be read.</summary>
    public static SquadFace? Of(GuildBlob? squad) => squad is { Attributes: { } about, GuildId.Value: > 0 and var id } ? new SquadFace(
        id, about.Name ?? "", about.Description ?? "", BadgeOf(squad), about.MemberCount, Number(squad, "trophies"), Number(squad, "requiredLevel"),
        squad.Meta != null && OrvaneUtil.GetOrDefault(squad.Meta, "computer", false))
    { Squad = squad } : null;

    public static SquadFace Of(SquadLBEntry squad) => new(
        long.TryParse(squad.PlayerId, out var id) ? id : 0,
        squad.GetDisplayName(),
        QLoc.T2("Dialogs", "Squads_Level", "level", SquadsManager.GetLevelForTrophies(squad.Trophies)),
        squad.IconIndex,
        squad.MemberCount, squad.Trophies, 0, squad.IsComputer);

    public static int BadgeOf(GuildBlob? squad) => Math.Clamp(Number(squad, "badge"), 0, SquadsManager.MAX_BADGES - 1);

    public static int Number(GuildBlob? squad, string note) => squad?.Meta == null ? 0 : OrvaneUtil.GetOrDefault(squad.Meta, note, 0);
}

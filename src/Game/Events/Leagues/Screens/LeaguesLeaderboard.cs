using static Stage.Ui;

/// <summary>All kites of a hill, the highest in front, with lines where one moves up or down.</summary>
public sealed class LeaguesLeaderboard : RankingList
{
    private const string Neighbour = "Neighbour";

    private static readonly Color _upwards = Color.Hex("D9EFC0");
    private static readonly Color _downwards = Color.Hex("F7D2C4");

    private LeaguesEventFeatureManager _manager = null!;
    private int _tier;
    private bool _isOver;

    protected override int Slots => Members.Count + (HasLineUp(out _) ? 1 : 0) + (HasLineDown(out _) ? 1 : 0);
    protected override string Sound => "KiteClimbs";

    public static Element Layout(float width, float height, Action<LeaguesLeaderboard> use) => Layout<LeaguesLeaderboard>(width, height, use);

    /// <param name="endedOn">The hill, if the week has ended: then only the own crate is shown, and nobody moves.</param>
    public void Init(LeaguesEventFeatureManager manager, IReadOnlyList<BaseLeaderboardMember>? members, int? endedOn = null)
    {
        (_manager, _isOver, _tier) = (manager, endedOn != null, endedOn ?? manager.EventContext.Tier);
        // Just after he has joined, the others are still to come: nobody is the first of one.
        if (Show(members, _isOver ? null : manager.EventContext.LastSeenRank) is { } now && !_isOver && members!.Count > 1)
            manager.EventContext.LastSeenRank = now;
    }

    public void ScrollToPromotion() => ScrollTo(LeaguesEventContext.GetTierData(_tier)?.promotionMaxRank ?? 0);

    public void ScrollToDemotion() => ScrollTo(Slots);

    protected override int SlotOf(int rank) =>
        rank + (HasLineUp(out var up) && rank >= up ? 1 : 0) + (HasLineDown(out var down) && rank >= down ? 1 : 0);

    protected override void Number(SceneObject row, int rank)
    {
        base.Number(row, rank);
        if (row.Name == Neighbour) row.Get<PictureWidget>()!.Color = ColourOf(rank);
    }

    protected override void BuildBetween()
    {
        if (HasLineUp(out var up) && LeaguesEventContext.GetTierData(_tier + 1) is { } next)
            Put(Divider("Leagues_Zone_Up", LeaguesEventContext.GetTierData(_tier)!.promotionMaxRank, next), SlotOf(up) - 1);
        if (HasLineDown(out var down) && LeaguesEventContext.GetTierData(_tier - 1) is { } previous)
            Put(Divider("Leagues_Zone_Down", down, previous), SlotOf(down) - 1);
    }

    protected override Element Row(BaseLeaderboardMember member, int rank)
    {
        var isOwn = member.IsOwn;
        var crate = !_isOver || isOwn ? _manager.GetReward(member.Rank, _tier)?.crateIcon : null;
        return Frame(isOwn ? "row-own" : "row", 12, 0, Ui.Row(
            10, Text(LocaleFormatter.formatNumber(rank + 1), TextStyle.Figure.Sized(24)).Named("Rank").Sized(38, 34),
            Icon(isOwn ? "kite" : "kite-" + KiteSky.ColourOf(member), 34),
            _isOver ? MemberFace.Still(member, 36) : MemberFace.Layout(member, 36),
            Line(member.NameInList).AsWritten().With<Label>(static label => label.MaxLines = 1),
            MemberFace.Cog(member),
            Text(LocaleFormatter.formatNumber(member.Score, "number"), TextStyle.Figure.Sized(23)).Sized(74, 34),
            crate == null ? Space(40) : Press("round-white", Icon(crate, 30), 38).Named("Crate").OnClick(() => ShowCrate(member.Rank))))
            .With<PictureWidget>(row => row.Color = isOwn ? Color.White : ColourOf(rank))
            .Named(isOwn ? "Own" : Neighbour);
    }

    private void ShowCrate(int rank) =>
        Dialogs.OpenOnce(new LeaguesCrateDialog(_manager.GetEarnedRewards(rank, _tier), _manager.GetReward(rank, _tier)?.crateIcon ?? ""));

    private bool IsPromoted(int rank) => LeaguesEventContext.GetTierData(_tier)?.Promotes(rank) == true;

    private bool IsNotDemoted(int rank) => LeaguesEventContext.GetTierData(_tier)?.Demotes(rank) != true;

    /// <summary>Green for who moves to a better hill, red for who falls.</summary>
    private Color ColourOf(int rank) => IsPromoted(rank) ? _upwards : IsNotDemoted(rank) ? Color.White : _downwards;

    /// <summary>Behind how many. It stands there also when nobody is below it yet.</summary>
    private bool HasLineUp(out int behind) => (behind = Members.TakeWhile((_, rank) => IsPromoted(rank)).Count()) > 0;

    /// <inheritdoc cref="HasLineUp"/>
    private bool HasLineDown(out int behind) => (behind = Members.TakeWhile((_, rank) => IsNotDemoted(rank)).Count()) > 0 && behind < Members.Count;

    private static Element Divider(string key, int count, ProtoLeagueTier hill) =>
        Text(QLoc.T2("Dialogs", key, "num", count, "name", QLoc.T("Dialogs", hill.tierNameLocKey)), TextStyle.Note);
}

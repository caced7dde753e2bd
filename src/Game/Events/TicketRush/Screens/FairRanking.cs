using static Stage.Ui;

/// <summary>Who gathers lanterns this week. Down to a line there is a piece of the picture for it; a click tells what lies beside it.</summary>
public sealed class FairRanking : RankingList
{
    private const float Width = 470, Height = 156;

    private GoldenTicketManager _fair = null!;

    /// <summary>So many places bring a piece.</summary>
    private int _winners;

    protected override int Slots => Members.Count + (HasLine ? 1 : 0);

    private bool HasLine => _winners > 0 && _winners < Members.Count;

    public static Element Layout(GoldenTicketManager fair) => Layout<FairRanking>(Width, Height, list => list._fair = fair);

    protected override void OnFirstRun()
    {
        var members = _fair.LeaderboardHelper.Leaderboard?.Members;
        while (_winners < members?.Count && _fair.LeaderboardHelper.IsInPuzzlePieceRewardGroup(_winners + 1)) _winners++;
        Show(members, null);
    }

    protected override int SlotOf(int rank) => rank + (HasLine && rank >= _winners ? 1 : 0);

    protected override void BuildBetween()
    {
        if (HasLine) Put(Text(QLoc.T("Dialogs", "GoldenTicket_Ranking_Prize"), TextStyle.Note), _winners);
    }

    protected override Element Row(BaseLeaderboardMember member, int rank) => Frame(member.IsOwn ? "row-own" : "row", 12, 0, Ui.Row(
        10, Text(LocaleFormatter.formatNumber(rank + 1), TextStyle.Figure.Sized(22)).Named("Rank").Sized(34, 30), MemberFace.Layout(member, 36),
        Line(member.NameInList).AsWritten().With<Label>(static name => name.MaxLines = 1),
        MemberFace.Cog(member),
        rank < _winners ? FairPieces.Promise(Icon("gift", 30), () => _fair.LeaderboardHelper.PeekPrize(rank + 1)) : Space(0),
        Icon("event-lanterns", 26), Text(LocaleFormatter.formatNumber(member.Score), TextStyle.Figure.Sized(22)).Sized(62, 30)))
        .Named(member.IsOwn ? "Own" : "Neighbour");
}

/*
 * Lists the crew of the player's boat on top of RankingList, which calls Row for the members. Show
 * passes in the rank he saw last and stores the new one, so the next showing starts from there.
 */
using static Stage.Ui;

/// <summary>Those in the player's boat. Who is so far ahead that there is something for him at the end sees what it would be.</summary>
public sealed class CrewList : RankingList
{
    protected override string Sound => "OarsPulled";

    public static Element Layout(float width, float height, Action<CrewList> use) => Layout<CrewList>(width, height, use);

    public void Show(ZuzuvevedezUrizivFeatureManager contest)
    {
        // When no rank comes back, the remembered one stays as it was.
        if (Show(contest.Board?.Members, contest.Context.LastSeenRank) is { } now) contest.Context.LastSeenRank = now;
    }

    protected override Element Row(BaseLeaderboardMember member, int rank)
    {
        // The prize follows the member's own Rank, counted from 0, and the number follows the rank
        // passed in, so the gift doesn't depend on the number shown.
        var prize = ZuzuvevedezUrizivFeatureManager.GetLeaderboardRewardsForRank(member.Rank + 1);
        return Frame(member.IsOwn ? "row-own" : "row", 14, 0, Ui.Row(
            12, Text(LocaleFormatter.formatNumber(rank + 1), TextStyle.Figure.Sized(22)).Named("Rank").Sized(38, 32),
            MemberFace.Layout(member, 38),
            Line(member.NameInList).AsWritten().With<Label>(static name => name.MaxLines = 1),
            MemberFace.Cog(member),
            prize.Count > 0 ? GiftTip.Layout(Icon("gift", 32), () => RewardCards.Row(prize, 48)) : Space(0),
            Text(LocaleFormatter.formatNumber(member.Score, "number"), TextStyle.Figure.Sized(22)).Sized(76, 32), Icon("boat-stroke", 28)))
            .Named(member.IsOwn ? "Own" : "Rower");
    }
}

using static Stage.Ui;

/// <summary>Who of the squad has thrown most at the jelly that stands in the lane.</summary>
public sealed class JellyRanking : RankingList
{
    public static Element Layout(float width, float height) => Layout<JellyRanking>(width, height, static _ => { });

    protected override void OnFirstRun() => Show(SquadsManager.Instance.OrNull()?.RushMembers, null);

    protected override Element Row(BaseLeaderboardMember member, int rank) => JellyThrower.Layout(member, rank, false);
}

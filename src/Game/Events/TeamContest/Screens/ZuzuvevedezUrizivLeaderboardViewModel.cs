using static Stage.Ui;

/// <summary>Who rows in his boat, and who how much.</summary>
public sealed class ZuzuvevedezUrizivLeaderboardViewModel : ModalDialog, IHasLayout
{
    private const float Width = 560;
    private const float RowHeight = 56;
    private const float RowsInView = 7;

    public Element Layout()
    {
        var contest = ZuzuvevedezUrizivFeatureManager.Instance;
        return Dialog(contest.OrNull()?.Context.TeamColor == TeamEnum.Blue ? "blue" : "rose", Say("CC_Crew_List"), Column(0, Space(0, 20),
            Scroll(Width, RowHeight * RowsInView, Column(6, [.. (contest.OrNull()?.Board?.Members ?? []).OrderBy(static member => member.Rank).Select(static member => ContestRower.Layout(member))]))), 680).CanClose();
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        ZuzuvevedezUrizivFeatureManager.LogDialogStats("choc_champ_leaderboard", "view_leaderboard");
        if (ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.Board?.PlayerMember is { } own) ZuzuvevedezUrizivFeatureManager.Instance!.Context.LastSeenRank = own.Rank;
    }
}

using static Stage.Ui;

/// <summary>All who are in a paper, and what there is for each place.</summary>
public sealed class DailyLevelNamesDialog(IReadOnlyList<BaseLeaderboardMember> names) : ModalDialog, IHasLayout
{
    private const float Width = 640;
    private const float PrizesWidth = 120;
    private const float RowHeight = 48;
    private const float RowsInView = 9;

    public static DailyLevelNamesDialog Example => new(BaseLeaderboardMember.Examples);

    public Element Layout() => Dialog("teal", Say("DailyLevel_Title"),
        Column(0, Space(0, 20), Scroll(Width, RowHeight * RowsInView, Column(4, [.. names.Select(static member =>
        {
            var line = PaperNames.Line(member, Width - 50, Prizes(member.Rank + 1));
            return member.IsOwn ? Frame("row-own", 0, 0, line).Named("Own") : line;
        })]))), 740).CanClose();

    /// <summary>He needn't look for himself.</summary>
    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        if (Object.Find("Own") is not { } own || names.Count <= RowsInView) return;
        own.Get<Box>()!.LayOutNow();
        var above = names.TakeWhile(static member => !member.IsOwn).Count() + .5f - RowsInView / 2;
        Object.GetBelow<ScrollView>(true)!.SetDragAmount(0, Math.Clamp(above / (names.Count - RowsInView), 0, 1), true);
    }

    private static Element Prizes(int rank) => Row(10, [.. DailyLevelManager.GetPotentialRewards(rank).Select(static reward =>
        Row(3, RewardCards.Picture(reward, 26), Text(reward.GetAmountOrDurationText(), TextStyle.Note)))]).Sized(PrizesWidth);
}

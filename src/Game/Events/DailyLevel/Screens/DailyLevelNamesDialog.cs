using static Stage.Ui;

/// <summary>All who are in a paper, and what there is for each place.</summary>
public sealed class DailyLevelNamesDialog(IReadOnlyList<BaseLeaderboardMember> names) : ModalDialog, IHasLayout
{
    private const float Width = 620;
    private const float PrizesWidth = 84;
    private const float RowHeight = 48;
    private const float RowsInView = 9;

    public static DailyLevelNamesDialog Example => new([]);

    public Element Layout() => Dialog("teal", Say("DailyLevel_Title"), Column(0, Space(0, 20), Scroll(Width, RowHeight * RowsInView, Column(4, [.. names.Select(static member =>
    {
        var line = PaperNames.Line(member, Width - 50, RewardCards.Row(DailyLevelManager.GetPotentialRewards(member.Rank + 1), 25, 4).Sized(PrizesWidth));
        return member.IsOwn ? Frame("row-own", 0, 0, line) : line;
    })]))), 720).CanClose();
}

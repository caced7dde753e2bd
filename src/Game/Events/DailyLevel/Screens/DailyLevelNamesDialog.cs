using static Stage.Ui;

/// <summary>All who are in a paper.</summary>
public sealed class DailyLevelNamesDialog(IReadOnlyList<BaseLeaderboardMember> names) : ModalDialog, IHasLayout
{
    private const float Width = 560;
    private const float RowHeight = 48;
    private const float RowsInView = 9;

    public static DailyLevelNamesDialog Example => new([]);

    public Element Layout() => Dialog("teal", Say("DailyLevel_Title"), Column(0, Space(0, 20), Scroll(Width, RowHeight * RowsInView, Column(4, [.. names.Select(static member =>
        member.IsOwn ? Frame("row-own", 0, 0, PaperNames.Line(member, Width - 50)) : PaperNames.Line(member, Width - 50))]))), 680).CanClose();
}

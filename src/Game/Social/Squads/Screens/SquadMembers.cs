using static Stage.Ui;

/// <summary>Who is in the player's squad, the one with the most crowns of this week first.</summary>
public sealed class SquadMembers : Component
{
    private const float RowHeight = 86;
    private const float Above = 44;

    private RowList _rows = null!;
    private Label _count = null!;
    private Label _all = null!;
    private SceneObject _alone = null!;

    public static Element Layout(float width, float height) => Column(
        8, Row(
            10,
            Mark("person", 26, TextStyle.SoftInk),
            Text("").Named("Count"),
            Spring(),
            Text(QLoc.T("Dialogs", "Squads_ThisWeek"), TextStyle.Note),
            Icon("crown", 32),
            Text("", TextStyle.Figure).Named("All"),
            Press("round-white", Icon("info", 26), 40).Named("Crowns").OnClick(static () => Dialogs.OpenOnce(new SquadsTasksListDialog())))
            .Sized(width - 60, Above),
        Stack(
            Rows(width, height - Above - 8, RowHeight, 0, static () =>
                SquadMemberRow.Layout(RowHeight), static (row, place) =>
                    row.Get<SquadMemberRow>()!.Show(SquadsManager.Instance!.SquadsMembers![place], isAtHome: true)),
            Column(14, Space(0, RowHeight), Icon("friends", 96), Text(QLoc.T("Dialogs", "Squads_Alone"), TextStyle.Lead).Sized(width - 140)).Named("Alone")))
        .Add<SquadMembers>(static members => (members._rows, members._count, members._all, members._alone) =
            (members.Object.GetBelow<RowList>(true)!, members.Object.Find("Count")!.Get<Label>()!, members.Object.Find("All")!.Get<Label>()!,
                members.Object.Find("Alone")!));

    protected override void OnEnabled()
    {
        SquadsManager.PostGuildReceived += Refresh;
        SquadsManager.OnScoreUpdated += Refresh;
        SquadsWeek.Changed += Refresh;
        SquadsManager.OnGuildBlobValueSet += Refresh;
        SquadsManager.EventOnTickerReceived += ReadAgain;
        ReadAgain();
    }

    protected override void OnDisabled()
    {
        SquadsManager.PostGuildReceived -= Refresh;
        SquadsManager.OnScoreUpdated -= Refresh;
        SquadsWeek.Changed -= Refresh;
        SquadsManager.OnGuildBlobValueSet -= Refresh;
        SquadsManager.EventOnTickerReceived -= ReadAgain;
    }

    protected override void OnFirstRun()
    {
        Refresh();
        if (SquadsManager.Instance.OrNull() is not { } squads || squads.IsFTUEComplete(SquadsManager.FTUEGroup.Group1)) return;
        squads.MarkFTUEComplete(SquadsManager.FTUEGroup.Group1);
        Dialogs.OpenOnce(new SquadsTasksListDialog());
    }

    /// <summary>What others have won is news only for who looks at it.</summary>
    private static void ReadAgain() => SquadsManager.Instance.OrNull()?.GetGuildBlobFull();

    private void Refresh()
    {
        if (SquadsManager.Instance.OrNull() is not { SquadsMembers: { } members } squads) return;
        _rows.Count = members.Count;
        _rows.Refresh();
        _alone.IsActive = members.Count == 1;
        _count.Text = QLoc.T2("Dialogs", "Squads_Members", "count", members.Count, "max", SquadsManager.MAX_MEMBERS);
        _all.Text = LocaleFormatter.formatNumber(squads.WeeklyRaceLeaderboardScore);
    }
}

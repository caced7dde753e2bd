using static Stage.Ui;

/// <summary>How the squad stands in this week's race, and how long that goes on.</summary>
public sealed class SquadRace : Component
{
    /// <summary>On which places the squads stood when the player last looked.</summary>
    private const string SQ_LAST_SEEN_PREF = "SQLastSeenPref";

    private const float Gap = 16;
    private const float Below = 72;

    private SquadsTrack _track = null!;
    private Label _place = null!;
    private Label _time = null!;
    private SceneObject _wait = null!;
    private SceneObject _note = null!;
    private SceneObject _timer = null!;
    private Label _button = null!;

    public static Element Layout(Vector2 room) => room.X < SquadsTrack.Width
        ? Layout(room, SquadsTrack.Narrow(room.Y - Gap - Below), SquadsTrack.NarrowWidth, 14, 160)
        : Layout(room, SquadsTrack.Layout(), SquadsTrack.Width, 24, 190);

    private static Element Layout(Vector2 room, Element track, float width, float gap, float button) => Column(
        Gap, Stack(track, DialogWords.Spinner(70).Named("Wait")),
        Row(gap, Timer("", 36), Column(2, Line("").Named("Standing"), Line(QLoc.T("Dialogs", "Squads_Race_Body"), TextStyle.Note).Named("Note")).Growing(),
            Button("white", QLoc.T("Dialogs", "Squads_Prizes"), button, 60, "gift").Named("Prizes").OnClick(ShowPrizesOrChest)).Sized(width - 8, Below))
        .Sized(room.X, room.Y)
        .Add<SquadRace>(static race =>
        {
            race._track = race.Object.GetBelow<SquadsTrack>(true)!;
            (race._place, race._note, race._timer) = (race.Object.Find("Standing")!.Get<Label>()!, race.Object.Find("Note")!, race.Object.Find("Timer")!);
            (race._time, race._button) = (race._timer.GetBelow<Label>(true)!, race.Object.Find("Prizes")!.GetBelow<Label>(true)!);
            race._wait = race.Object.Find("Wait")!;
        });

    protected override void OnEnabled()
    {
        SquadsWeek.Changed += Show;
        Show();
        CallEvery(0, 1, ShowTime);
    }

    protected override void OnDisabled()
    {
        SquadsWeek.Changed -= Show;
        CancelCalls();
    }

    protected override void OnFirstRun()
    {
        if (SquadsManager.Instance.OrNull() is not { } squads || squads.IsFTUEComplete(SquadsManager.FTUEGroup.Group4)) return;
        squads.MarkFTUEComplete(SquadsManager.FTUEGroup.Group4);
        ShowPrizes();
    }

    private static void ShowPrizesOrChest()
    {
        if (SquadsManager.Instance.OrNull() is { HasWeeklyRaceReward: true } squads) squads.ShowOwnSquad(); // the chest stands before it
        else ShowPrizes();
    }

    private static void ShowPrizes() => Dialogs.OpenOnce(new SquadsInfoDialog(
        QLoc.T("Dialogs", "Squads_Prizes"), QLoc.T("Dialogs", "Crowns_Race_Info"),
        [.. Enumerable.Range(0, SquadsTrack.Lanes)
            .Select(static place =>
                (LocaleFormatter.formatNumber(place + 1), SquadsManager.GetEarnedWeeklyRaceRewards(place), SquadsManager.GetEarnedTrophiesForRank(place)))]));

    private void Show()
    {
        SquadLBEntry[] squads = [.. (SquadsManager.Instance.OrNull()?.WeeklyRace?.Members ?? []).Select(static member => new SquadLBEntry(member))];
        _wait.IsActive = squads.Length == 0;
        var own = Array.Find(squads, static squad => squad.IsSelf);
        _place.Text = own == null ? "" : own.Rank == 0 ? QLoc.T("Dialogs", "MR_Subtitle2") : QLoc.T2("Dialogs", "MR_Subtitle1", "Rank", own.Rank + 1);
        ShowTime();
        var lanes = SquadsTrack.LanesOf(squads);
        var seen = Json.Deserialize(Preferences.GetString(SQ_LAST_SEEN_PREF)) as JsonMap ?? [];
        _track.Show(squads, squad => lanes[squad.PlayerId], squad => OrvaneUtil.GetOrDefault(seen, squad.PlayerId, -1));
        if (squads.Length == 0) return;
        Preferences.Set(SQ_LAST_SEEN_PREF,
            Json.Serialize(new JsonMap(squads.ToDictionary(static squad => squad.PlayerId, static object (squad) => squad.Rank)))!);
        PlayerPrefsUtils.Save(nameof(SquadRace));
    }

    /// <summary>When the week is over, the new one begins for him with his chest.</summary>
    private void ShowTime()
    {
        if (SquadsManager.Instance.OrNull() is not { } squads) return;
        var isOver = squads.PendingWeeklyRaceLeaderboardRewardStartTime > 0;
        _timer.IsActive = _note.IsActive = !isOver;
        _time.Text = squads.WeeklyRace is { TimeRemaining: > 0 and var left } ? JXTime.SecondsAsFormattedString(left, 2) : "";
        if (isOver) _place.Text = QLoc.T("Dialogs", "Race_Title");
        _button.Text = QLoc.T("Dialogs", squads.HasWeeklyRaceReward ? "Race_Open" : "Squads_Prizes");
    }
}

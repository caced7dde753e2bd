using static Stage.Ui;

/// <summary>Honey days: what the player gathers in levels fills jars, and each full jar brings a gift.</summary>
public class GatherEventManager : GiftEventKind<GatherEventContext, GatherEvent_ActiveState>
{
    private const float NearlyFull = .75f;

    public override string EventTypeId => "GatherEvent";
    public override string StatId => "gather_event";
    public override string DlcLevelUnlockSettingId => "gather_event_master_dlc_level_lock";
    protected override string ScheduleId => "GatherEventInstanceScheduler";
    protected override EventSettingIds SettingIds =>
        new("gather_event_active_instance_id", "gather_event_override_start_time", "gather_event_override_duration", "gather_event_override_level_lock");
    protected override string DesperateBuyStat => "desperate_buy_postgame_gather";
    protected override string InfoStat => "gather_event_announcement";
    protected override string PlayButtonBehaviorSettingId => "gather_event_master_play_button_to_level";
    protected override string MotdPollTimerSettingId => "gather_event_master_motd_poll_timer";
    protected override string EventOverDialogTimeSettingId => "gather_event_override_event_over_dialog_time";

    protected override bool HasEndDialog => true;
    protected override (string Number, string Words)? HowFar => EventContext.WayToNextGift;

    protected override string HudStat => EventContext.TypeStat;
    protected override string HudFamily => EventContext.TypeName;

    protected override Element MakeInfoScene() => EventView.Layout(
        "honey-meadow", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .24f, static meadow =>
        {
            EventView.Figure(meadow, "marzel", 322, 664, 350, "wave");
            EventView.Thing(meadow, "honey-jar-3", 560, 610, 190);
            foreach (var (x, y, height) in ((float, float, float)[])[(520, 330, 100), (454, 236, 76), (330, 200, 84)])
                EventView.Figure(meadow, "honey-bee", x, y, height, "hover");
        });

    protected override ModalDialog MakeMainDialog() => MainDialogOf(EventContext);

    public static CountingEventDialog MainDialogOf(CountingEventContext counter)
    {
        var jar = 1 + (int)MathF.Round((counter.RewardData?.GetTierNormalizedProgress(counter.EventItemAmount) ?? 0) * 4);
        return new(counter, WideSheet.Painting(CountingEventDialog.SceneHeight, (width, height) =>
            EventView.Layout("honey-meadow", width, height, .5f, meadow =>
            {
                EventView.Figure(meadow, "marzel", 330, 664, 260, "point");
                EventView.Thing(meadow, $"honey-jar-{jar}", 690, 570, 190);
                EventView.Figure(meadow, "honey-bee", 478, 460, 80, "hover");
                EventView.Figure(meadow, "honey-bee", 560, 530, 68, "hover");
                EventView.Thing(meadow, "honey-bee-laden", 800, 490, 90);
            }, .9f)).WithTimer(counter),
            Text(ProgressOf(counter), TextStyle.Lead.Sized(21)));
    }

    /// <summary>Whoever has gathered nothing hears nothing of it.</summary>
    public override ModalDialog? MakeEndDialog() => EventContext.EventItemAmount < 1 ? null : new EventEndDialog(
        Look ?? new(),
        "GatherEvent001_End_Title", "GatherEvent001_End_Body",
        Column(10, Jars, Text(QLoc.T2("Dialogs", "GatherEvent001_Progress", "num", EventContext.EventItemAmount))));

    public override int GetScoreMultiplier(ProtoArcadeLevel? level) => EventContext.GetScoreMultiplier(level);

    public override string GetWords(EventMoment moment) =>
        moment == EventMoment.PreLevel && EventContext.EventItemAmount > 0
            ? EventContext.ToGo
            : QLoc.T2("Dialogs", $"GatherEvent001_{moment}", "num", EventContext.InLevelEventItemAmount);

    /// <summary>A present for each that was filled.</summary>
    private Element Jars => Row(14,
        [.. Enumerable.Range(1, 1 + (EventContext.RewardData?.GetRewardTier(EventContext.EventItemAmount) ?? -1))
            .Select(static gift => Icon($"honey-gift-{gift}-open", 84))]);

    private static string ProgressOf(CountingEventContext counter)
    {
        var words = QLoc.T2("Dialogs", "GatherEvent001_Progress", "num", counter.EventItemAmount);
        if (counter.HasMaxEventItems) return words + " " + QLoc.T("Dialogs", "Event_AllCollected");
        var filled = (counter.RewardData?.GetTierNormalizedProgress(counter.EventItemAmount) ?? 0) * (counter.RewardData?.RewardTierInfo.Count ?? 0);
        return filled % 1 > NearlyFull ? words + " " + QLoc.T("Dialogs", "GatherEvent001_NearlyFull") : words;
    }
}

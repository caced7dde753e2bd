using static Stage.Ui;

/// <summary>Five sweets at the fair: keep what you have found, or unwrap another. Levels have no part in it.</summary>
public sealed class TestYourLuckEventManager : GiftEventKind<TestYourLuckContext, TestYourLuck_ActiveState>
{
    public const string Schedule = "TestYourLuck_SchedulerData";

    public override string EventTypeId => "TestYourLuck";
    public override string StatId => "test_your_luck";

    /// <summary>A table is laid.</summary>
    public override bool HasGift => IsTutorialComplete && EventContext.CooldownTimeLeft == 0;

    public override void OpenFromHome()
    {
        StatManager.TrackCount("ui_nav", "testyourluck", "hud_click", 0);
        OpenOnline();
    }

    /// <summary>Who goes while no table is laid hears of the next one.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (!isPaused) return;
        var rest = IsTutorialComplete ? EventContext.CooldownTimeLeft : 0;
        var isLaidAgain = rest > 0 && rest < EventContext.SecondsLeft;
        NotificationManager.Remind(
            "tyl_cooldown_end_ln", QLoc.T("Dialogs", "TYL_LN_1"), isLaidAgain ? JXTime.CurrentServerTimeWithOffsetAndFallback + rest : 0);
    }

    protected override void TrackInfo(string what)
    {
        if (what == "view") StatManager.TrackCount("ui_nav", "testyourluck", "info", 0);
    }

    protected override void OnInfoClosed(bool isStarted, bool takesPart)
    {
        StatManager.TrackCount("ui_nav", "testyourluck", "info_close", 0);
        if (isStarted && !takesPart) StatManager.TrackCount("ui_nav", "testyourluck", "first_open", 0);
    }

    protected override string ScheduleId => Schedule;
    protected override EventSettingIds SettingIds => new(
        "test_your_luck_active_instance_id", "test_your_luck_override_start_time", "test_your_luck_override_duration", "test_your_luck_override_level_lock");
    protected override string EventOverDialogTimeSettingId => "test_your_luck_override_event_over_dialog_time";
    protected override bool HasEndDialog => true;
    protected override bool HasOwnPlace => true;

    /// <summary>Only for whoever still had something on his tray.</summary>
    public override ModalDialog? MakeEndDialog() => EventContext.PendingRewards is { Count: > 0 } left
        ? new EventEndDialog(Look ?? new(), "TYL_End_Title", "TYL_End_Body", RewardCards.Row(left, 64, 24)) : null;

    protected override Element MakeInfoScene() => EventView.Layout("lantern-fair", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .5f, static fair =>
    {
        EventView.Part(fair, "sweet-blue", 480, 440, 1.1f);
        EventView.Part(fair, "sweet-yellow", 800, 470, 1.1f);
        EventView.Part(fair, "sweet-red", 800, 620, 1.1f, 3);
        EventView.Part(fair, "sweet-green-open", 650, 400, 1.3f, 2);
        EventView.Figure(fair, "pikko", 650, 420, 190, "cheer", 3);
        EventView.Figure(fair, "marzel", 460, 694, 215, "point", 4);
    });

    protected override ModalDialog MakeMainDialog() => new TestYourLuckMainDialog(EventContext);
}

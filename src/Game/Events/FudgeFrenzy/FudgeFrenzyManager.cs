using static Stage.Ui;

/// <summary>Maneth's cake: for five days a few small jobs a day, and when they are done, he cuts the next layer and finds a present in it.</summary>
public class FudgeFrenzyManager : GiftEventKind<FudgeFrenzyContext, FudgeFrenzy_ActiveState>
{
    private const int ReminderAfter = 21600;

    public override string EventTypeId => "FudgeFrenzy";
    public override string StatId => "fudge_frenzy";
    public override string DlcLevelUnlockSettingId => "fudge_frenzy_override_level_lock";
    protected override string ScheduleId => "FudgeFrenzyInstanceScheduler";
    protected override EventSettingIds SettingIds =>
        new("fudge_frenzy_active_instance_id", "fudge_frenzy_override_start_time", "fudge_frenzy_override_duration", "fudge_frenzy_override_level_lock");
    protected override string EventOverDialogTimeSettingId => "gather_event_override_event_over_dialog_time";
    protected override bool HasEndDialog => true;

    /// <summary>Something of his waits in the cake.</summary>
    public bool IsRewardsPending => EventContext.PendingRewards.Count > 0;

    protected override string HudStat => "fudge_frenzy_hud";

    public override void CountView() => StatManager.TrackCount("ui_nav", "map", HudStat, "view", 1);

    public override string GetWords(EventMoment moment)
    {
        if (moment != EventMoment.PreLevel) return QLoc.T("Dialogs", $"FudgeFrenzy_{moment}");
        var open = EventContext.Tasks.Count(static task => !task.taskCompleteFlag);
        return open > 1 ? QLoc.T2("Dialogs", "FF_PreLevelHUD_txt_multiple", "n", open) : QLoc.T("Dialogs", "FF_PreLevelHUD_txt_single");
    }

    /// <summary>Whoever leaves his jobs undone hears of the knife some hours later.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (!isPaused || GetState() is not FudgeFrenzy_ActiveState) return;
        var isLeft = !EventContext.AreAllCurrentTasksComplete && EventContext.SecondsLeft > ReminderAfter;
        NotificationManager.Remind(
            "fudge_frenzy_notification", QLoc.T("Dialogs", "FF-LocalNotif"), isLeft ? JXTime.CurrentServerTimeWithOffsetAndFallback + ReminderAfter : 0);
    }

    /// <summary>Whoever hasn't come to see his last layer cut sees here what was in it.</summary>
    public override ModalDialog? MakeEndDialog() => new EventEndDialog(
        Look ?? new(),
        "FudgeFrenzy_End_Title", "FudgeFrenzy_End_Body",
        !IsRewardsPending ? Icon("cake-slice-5", 100)
            : Column(8,
                Text(QLoc.T("Dialogs", $"FudgeFrenzy_Layer{Math.Clamp(EventContext.EventItemAmount, 1, Cake.Layers)}"), TextStyle.Body),
                RewardCards.Row(EventContext.PendingRewards, 64, 24)));

    protected override Element MakeInfoScene() => EventView.Layout("mill-kitchen", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .56f,
        static kitchen =>
        {
            EventView.Figure(kitchen, "maneth", 560, 744, 440, "cheer");
            Cake.Build(kitchen, 790, 618, .86f, 0);
        }, 1);

    protected override void TrackInfo(string what) =>
        StatManager.TrackCount(
            "fudge_frenzy", "fudge_frenzy_announcement", "info_pop", what == "click" ? "click_play" : what, "", $"{StatManager.GetMaxLevelReached()}", 1);

    protected override ModalDialog MakeMainDialog() => IsRewardsPending ? new FudgeFrenzyLayerDialog(EventContext) : new FudgeFrenzyMainDialog(EventContext);
}

/*
 * Ties the streak event to the shared gift event code: it names the settings and statistics, makes
 * the dialogs, and gives a level the helpers the streak has earned. The count itself lives in
 * StreakContext, and StreakEvent_ActiveState moves it when a level starts or ends; here it is only
 * read.
 */
using MarzelMatch.Events.Streak.State;

/// <summary>Over the brook: each win in a row is a stone, and each stone helps in the next level.</summary>
public class StreakEventManager : GiftEventKind<StreakContext, StreakEvent_ActiveState>
{
    public override string EventTypeId => "StreakEvent";
    public override string StatId => "streak_event";
    public override string DlcLevelUnlockSettingId => "streak_event_master_dlc_level_lock";
    protected override string ScheduleId => "StreakEventInstanceScheduler";
    protected override EventSettingIds SettingIds =>
        new("streak_event_active_instance_id", "streak_event_override_start_time", "streak_event_override_duration", "streak_event_override_level_lock");
    protected override string HudStat => StatId;
    protected override string DesperateBuyStat => "desperate_buy_postgame_streak";
    /// <summary>
    /// Above 0 only from the stashing at the start of a level until its result, because a win and a
    /// slip both set InLevelStreak back to 0.
    /// </summary>
    public override int AmountAtStake => EventContext.InLevelStreak;
    protected override string EventOverDialogTimeSettingId => "streak_event_override_event_over_dialog_time";
    protected override bool HasEndDialog => true;

    /// <summary>On which stone he stands.</summary>
    protected override (string Number, string Words)? HowFar => EventContext is { Streak: > 0 and var reached, MaxTier: var most }
        ? (QLoc.T2("Dialogs", "CollectionFactor", "collected", reached, "total", most),
            QLoc.T("Dialogs", $"{EventContext.ContextData?.texts}_Stone{reached}"))
        : null;

    /// <summary>They cost nothing and belong to nobody: what isn't used is gone with the level.</summary>
    public override void SetupLevelLoadBoosts(LevelLoadParameters lvlParams, string levelName)
    {
        // GetRewards takes the stake if there is one and the streak otherwise, so the boosts are
        // the same before and after the stashing. An empty list is not handed on.
        base.SetupLevelLoadBoosts(lvlParams, levelName);
        if (GetState()?.HasActivePreLevelDialogBadge(levelName) == true && EventContext.GetRewards() is { Count: > 0 } boosts)
            lvlParams.SetLevelLoadStreakBoost(boosts);
    }

    /// <summary>
    /// No dialog comes when the event has no look data or its data turns the end dialog off.
    /// </summary>
    public override ModalDialog? MakeEndDialog() =>
        EventContext.ContextData is not { EndDialogEnabled: true } look
            ? null
            : new EventEndDialog(look, look.texts + "_End_Title", look.texts + "_End_Body", Stage.Ui.Space(0), "streak_event_reward");

    protected override ModalDialog MakeMainDialog() => new StreakEventDialog(EventContext);

    protected override Element MakeInfoScene() => BrookCrossing.Bank(EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight);
}

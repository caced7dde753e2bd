/*
 * Holds what the short events share: the ids of their settings and statistics, and the dialog
 * shown when one is over. A derived manager supplies its schedule, scenes, main dialog and the End
 * texts. MakeEndDialog joins those texts with the gifts earned, and reads amounts and tiers from
 * the MiniEventContext, while MiniEvent_ActiveState does the counting.
 */
using static Stage.Ui;

/// <summary>Short events beside the journey. Both kinds can run at once.</summary>
public abstract class MiniEventManagerV2 : GiftEventKind<MiniEventContext, MiniEvent_ActiveState>
{
    public override string EventTypeId => "MiniEvent";
    public override string StatId => "gather_event";
    public override string DlcLevelUnlockSettingId => "mini_event_master_dlc_level_lock";
    protected override EventSettingIds SettingIds =>
        new("mini_event_active_instance_id", "mini_event_override_start_time", "mini_event_override_duration", "mini_event_override_level_lock");
    protected override string DesperateBuyStat => "desperate_buy_postgame_minievent";
    protected override string InfoStat => "gather_event_info_panel";
    protected override string PlayButtonBehaviorSettingId => "mini_event_master_play_button_to_level";
    protected override string MotdPollTimerSettingId => "mini_event_master_motd_poll_timer";
    protected override string EventOverDialogTimeSettingId => "mini_event_override_event_over_dialog_time";

    protected override bool HasEndDialog => true;
    protected override (string Number, string Words)? HowFar => EventContext.WayToNextGift;

    /// <summary>Whoever has gathered nothing hears nothing of it.</summary>
    public override ModalDialog? MakeEndDialog()
    {
        // Null means no dialog, also when the look is of another type, because the gift pictures
        // come from GatherEvent_UIData.
        if (EventContext.EventItemAmount < 1 || Look is not GatherEvent_UIData look) return null;
        var (title, words) = End;
        // Index comes before the filter, so each gift keeps its place in the full list, which
        // PictureOf needs. Without reward data the row is empty.
        var gifts = EventContext.RewardData?.RewardTierInfo.Index().Where(gift => gift.Item.gatherAmountRequired <= EventContext.EventItemAmount) ?? [];
        return new EventEndDialog(look, title, words,
            Row(14, [.. gifts.Select(gift => Icon(look.PictureOf(gift.Item, gift.Index, true), 84))]),
            "", "num", EventContext.EventItemAmount);
    }

    /// <summary>What came of it: the keys of a headline and of a sentence.</summary>
    protected abstract (string Title, string Words) End { get; }

    protected override string HudStat => EventContext.TypeStat;
}

using MarzelMatch.Events.TrackingEvent.State;
using Orvane.Core.Util;

/// <summary>Three boxes that open by what one does anyway. They are for who has never paid for anything.</summary>
public abstract class TrackingEventManager : GiftEventKind<TrackingContext, TrackingEvent_ActiveState>, IEventAtHome
{
    public override string StatId => "tracking_event";
    public override bool HasGift => IsTutorialComplete && EventContext.Ready.Any();
    public override string DlcLevelUnlockSettingId => "tracking_event_master_dlc_level_lock";
    protected override EventSettingIds SettingIds => new(
        "tracking_event_active_instance_id", "tracking_event_override_start_time", "tracking_event_override_duration", "tracking_event_override_level_lock");
    protected override string DesperateBuyStat => "desperate_buy_postgame_trackingevent";
    public override bool IsEligibleForAll => base.IsEligibleForAll && !HasPaid;
    protected override string EventOverDialogTimeSettingId => "tracking_event_override_event_over_dialog_time";

    public static bool HasPaid => PlayerPurchaseTracker.Instance.OrNull()?.HasPaidMoney == true;

    /// <summary>A day begins at 08:00 UTC, as the events do.</summary>
    public static long NextDay(long now) => new TimePeriod(8 * JXTime.SECONDS_IN_A_HOUR, JXTime.SECONDS_IN_A_DAY).GetRolloverTime(now);

    /// <summary>The boxes open by whatever he does.</summary>
    public override bool DoesPlayButtonLeadToLevel() => false;

    /// <summary>So many knots of the next box are loose.</summary>
    protected override (string Number, string Words)? HowFar =>
        EventContext is { EventItemAmount: > 0 and var loose } && EventContext.Boxes.FirstOrDefault(box => box.gatherAmountRequired > loose) is { } next
            ? (QLoc.T2("Dialogs", "CollectionFactor", "collected", loose, "total", next.gatherAmountRequired),
                QLoc.T2("Dialogs", "MiniEvent002_ToGo", "num", next.gatherAmountRequired - loose))
            : null;

    /// <summary>Where there are new boxes each day, its button counts down to them.</summary>
    long IEventAtHome.NextTimestamp =>
        IsTutorialComplete && EventContext is { TrackData.dailyRewardReset: true, RollOverTime: var next } && next < EndTimestamp ? next : EndTimestamp;

    bool IEventAtHome.IsForgotten => IsTutorialComplete && EventContext.AnimationTriggerTime < JXTime.CurrentServerTimeWithOffsetAndFallback;

    public override void OpenFromHome()
    {
        StatManager.TrackCount("ui_nav", "map", "w2e_incentive_hud", "click", 1);
        EventContext.LastInteractionWithHUD = JXTime.CurrentServerTimeWithOffsetAndFallback;
        base.OpenFromHome();
    }

    public virtual void OnPointsAdded()
    {
        if (HasGift) OfferBoxes();
    }

    /// <summary>A box can be opened, or he hasn't looked for long: the player sees them when he is at home.</summary>
    public void OfferBoxes()
    {
        if (JXUIManager.Instance.OrNull()?.IsDialogOpen<TrackingEventDialog>() == true) return; // he sees them
        var name = $"{EventContext.CurrentEventId}_{EventContext.RollOverTime}";
        if (EventContext.Ready.FirstOrDefault() is { } box) ByItself.Offer($"{name}_{box.gatherAmountRequired}", () => ShowEventMainDialog(), () => HasGift);
        else if (HasNotLooked) ByItself.Offer("boxes_unseen", () => ShowEventMainDialog(), () => HasNotLooked); // of all kinds of boxes, one comes
    }

    private bool HasNotLooked => IsTutorialComplete && EventContext.AutoPopUpTriggerTime < JXTime.CurrentServerTimeWithOffsetAndFallback;

    protected override ModalDialog MakeMainDialog() => new TrackingEventDialog(EventContext);

    protected override Element MakeInfoScene() => EventView.Layout("home", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .5f, static scene =>
    {
        EventView.Figure(scene, "marzel", 540, 690, 300, "point");
        EventView.Thing(scene, "parcel-3", 760, 640, 128);
    });
}

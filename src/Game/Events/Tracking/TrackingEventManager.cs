/// <summary>Three boxes that open by what one does anyway. They are for who has never paid for anything.</summary>
public abstract class TrackingEventManager : GiftEventKind<TrackingContext, TrackingEvent_ActiveState>
{
    /// <summary>A day begins at 08:00 UTC, as the events do.</summary>
    private const int Morning = 8 * JXTime.SECONDS_IN_A_HOUR;

    public override string StatId => "tracking_event";
    public override bool HasGift => IsTutorialComplete && EventContext.Ready.Any();
    public override string DlcLevelUnlockSettingId => "tracking_event_master_dlc_level_lock";
    protected override EventSettingIds SettingIds => new("tracking_event_active_instance_id", "tracking_event_override_start_time", "tracking_event_override_duration", "tracking_event_override_level_lock");
    protected override string DesperateBuyStat => "desperate_buy_postgame_trackingevent";
    public override bool IsEligibleForAll => base.IsEligibleForAll && !HasPaid;
    protected override string EventOverDialogTimeSettingId => "tracking_event_override_event_over_dialog_time";

    public static bool HasPaid => PlayerPurchaseTracker.Instance.OrNull()?.IsPayer() == true;

    public static long NextDay(long now) => (now - Morning) / JXTime.SECONDS_IN_A_DAY * JXTime.SECONDS_IN_A_DAY + JXTime.SECONDS_IN_A_DAY + Morning;

    /// <summary>The boxes open by whatever he does.</summary>
    public override bool DoesPlayButtonLeadToLevel() => false;

    public override void Begin()
    {
        EventContext.Reset();
        EventContext.RollOverTime = 0;
    }

    /// <summary>A box can be opened: the player sees it when he is at home.</summary>
    public void OfferBoxes()
    {
        var box = EventContext.Ready.First();
        ByItself.Offer($"{EventContext.CurrentEventId}_{box.gatherAmountRequired}_{EventContext.RollOverTime}", OpenFromHome, () => HasGift);
    }

    protected override ModalDialog MakeMainDialog() => new TrackingEventDialog(EventContext);

    protected override Element MakeInfoScene() => EventView.Layout("home", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .5f, static scene =>
    {
        EventView.Figure(scene, "marzel", 540, 690, 300, "point");
        EventView.Thing(scene, "parcel-3", 760, 640, 128);
    });
}

/// <summary>The wheel at the fair: tickets from new levels turn it, each prize leaves it, and with the biggest one it is hung anew.</summary>
public sealed class SpinTheWheelEventManager : GiftEventKind<SpinTheWheelContext, SpinTheWheel_ActiveState>
{
    /// <summary>So many tickets more, or less.</summary>
    public static event Action<int>? EnergyGumsWalletAmountChanged;
    public static void RaiseEnergyGumsWalletAmountChanged(int change) => EnergyGumsWalletAmountChanged.Tell(change);

    /// <summary>Something else hangs on the wheel.</summary>
    public static event Action? OnSlotsUpdate;
    public static void RaiseOnSlotsUpdate() => OnSlotsUpdate.Tell();

    public override string EventTypeId => "SpinTheWheel";
    public override string StatId => "spin_the_wheel";
    public override string DlcLevelUnlockSettingId => "spinthewheel_event_master_dlc_level_lock";
    public override int AmountAtStake => EventContext.GetEnergyGumsToWinByAttempt(TryOf(EventMoment.DesperateBuy));
    public override bool HasGift => IsTutorialComplete && (EventContext.HasUnacknowledgedReward || IsSpinAvailable);

    /// <summary>The player has tickets for a turn, and time for it.</summary>
    public bool IsSpinAvailable => GetState() is SpinTheWheel_ActiveState && EventContext is { SecondsLeft: > 0, SpinsAvailableCount: > 0 };

    /// <summary>To the next turn.</summary>
    protected override (string Number, string Words)? HowFar =>
        EventContext is { EnergyGumWalletCount: > 0 and var tickets, EnergyGumsNeededToSpin: var cost } && tickets < cost
            ? (QLoc.T2("Dialogs", "CollectionFactor", "collected", tickets, "total", cost),
                QLoc.T2("Dialogs", "MiniEvent002_ToGo", "num", EventContext.EnergyGumsToEarnForOneMoreSpin))
            : null;

    protected override string HudStat => "spinthewheel_hud";

    public override void CountView() => StatManager.TrackCount("ui_nav", "map", HudStat, "view", 1);

    protected override string ScheduleId => "SpinTheWheelInstanceScheduler";
    protected override EventSettingIds SettingIds => new(
        "spin_the_wheel_active_instance_id", "spin_the_wheel_override_start_time", "spin_the_wheel_override_duration", "spin_the_wheel_override_level_lock");
    protected override string EventOverDialogTimeSettingId => "spin_the_wheel_override_event_over_dialog_time";
    protected override bool HasEndDialog => true;
    protected override bool HasOwnPlace => true;

    public override void Initialize()
    {
        base.Initialize();
        EventContext.WatchToEarn = Object.Add<SpinTheWheel_TimerWatchToEarn>();
    }

    protected override void TrackInfo(string what) =>
        StatManager.TrackCount("dialog", "spin_the_wheel", "info_screen", what, "", "", $"{EventContext.EnergyGumWalletCount}", 1);

    public override string GetWords(EventMoment moment)
    {
        var attempt = TryOf(moment);
        var (now, next) = (EventContext.GetEnergyGumsToWinByAttempt(attempt), EventContext.GetEnergyGumsToWinByAttempt(attempt + 1));
        return moment switch
        {
            EventMoment.PreLevel => QLoc.T2("Dialogs", "SpinTheWheel_NextTry", "num", now),
            EventMoment.Quit when next < now => QLoc.T2("Dialogs", "SpinTheWheel_Quit", "num", now, "next", next),
            _ => QLoc.T2("Dialogs", "SpinTheWheel_DesperateBuy", "num", now),
        };
    }

    /// <summary>First comes what the last turn has won, if the game had ended in it; the wheel follows when another turn can be paid for.</summary>
    public override bool ShowEventMainDialog()
    {
        if (!IsTutorialComplete || !EventContext.HasUnacknowledgedReward) return base.ShowEventMainDialog();
        var owed = Dialogs.Open(new SpinTheWheelUnacknowledgedRewardDialog(EventContext));
        owed.OnCompleted(() =>
        {
            if (IsSpinAvailable && !EventContext.HasUnacknowledgedReward) base.ShowEventMainDialog();
        });
        return owed.Dialog.Exists();
    }

    /// <summary>The game may have ended while the wheel was turning.</summary>
    public override ModalDialog MakeEndDialog() => EventContext.PendingRewards is { Count: > 0 } owed
        ? new EventEndDialog(Look ?? new(), "SpinTheWheel_Unpaid_Title", "SpinTheWheel_Unpaid_Body", RewardCards.Row(owed, 74))
        : new EventEndDialog(Look ?? new(), "SpinTheWheel_End_Title", "SpinTheWheel_End_Body", Ui.Icon("ticket", 70));

    protected override Element MakeInfoScene() => EventView.Layout("lantern-fair", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .5f, fair =>
    {
        EventContext.BuildRewards();
        FairWheel.Build(fair, 640, 330, .98f, EventContext);
        EventView.Figure(fair, "marzel", 424, 694, 230, "cheer", 6);
    });

    protected override ModalDialog MakeMainDialog() => new SpinTheWheelMainDialog(EventContext);
}

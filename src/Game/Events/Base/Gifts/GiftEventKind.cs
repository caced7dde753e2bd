using Orvane.Core.Util;

/// <summary>A kind of event that hands out gifts. It is announced, joined, played, and ends after the level in which its time is up.</summary>
public abstract class GiftEventKind<TContext, TActiveState> : EventKind<EventTrigger, TContext>, IGiftEvent, IEventAtHome
    where TContext : GiftEventContext, new() where TActiveState : GiftEvent_ActiveState<TContext>, new()
{
    private const int Week = 604800;

    /// <summary>The setting that may say another number of seconds.</summary>
    protected abstract string EventOverDialogTimeSettingId { get; }

    public int EventOverDialogTime => (int)JXProtoDatabase.GetSetting(EventOverDialogTimeSettingId) is > 0 and var seconds ? seconds : Week;

    /// <summary>It happens on its own page; all others happen in levels.</summary>
    protected virtual bool HasOwnPlace => false;

    /// <summary>Under which the sheet is counted that explains it.</summary>
    protected virtual string InfoStat => "";

    public override int AmountAtStake => EventContext is CountingEventContext counter ? counter.InLevelEventItemAmount : 0;

    /// <summary>Its end is told; otherwise it leaves quietly.</summary>
    protected virtual bool HasEndDialog => false;

    public virtual ModalDialog? MakeEndDialog() => null;

    public bool ShowEventInfoDialog()
    {
        var takesPart = IsTutorialComplete;
        if (!takesPart && EventContext.ActivateEvent() == null) return false;
        var dialog = new EventInfoDialog(
            EventContext, MakeInfoScene(), takesPart ? QLoc.T("Dialogs", "OK") : HasOwnPlace ? QLoc.T("Dialogs", Look?.texts + "_Start") : PlayText, takesPart);
        var explained = Dialogs.Open(dialog);
        if (!dialog.Exists()) return false;
        TrackInfo("view");
        explained.OnCompleted(() =>
        {
            if (!takesPart) GetState()?.StartEventIfEligible(); // however he has closed it
            OnInfoClosed(dialog.IsStarted, takesPart);
            if (!dialog.IsStarted) return;
            TrackInfo("click");
            if (takesPart) return; // its page is open below
            if (HasOwnPlace) ShowEventMainDialog();
            else GoToLevel();
        });
        return true;
    }

    public override bool HasGift => EventContext.PendingRewards.Count > 0;

    /// <summary>How far the player is: so short that it stands on its button at home, and in words. Null as long as there is nothing to say.</summary>
    protected virtual (string Number, string Words)? HowFar => null;

    (string Icon, string Number, string Words)? IEventAtHome.Stock => IsTutorialComplete && HowFar is var (number, words) ? ("", number, words) : null;

    /// <summary>Beside the sheet of a lost level.</summary>
    public override Template? ActiveWatchToEarnWidget =>
        EventContext.WatchToEarn.OrNull() is PostLevelWatchToEarn offer && offer.IsOffered(false) ? Load(EventClip.Path) : null;

    /// <summary>Under which its button at home is counted. Nobody opens such a page without a connection, since nothing counts then.</summary>
    protected virtual string HudStat => "";

    protected virtual string HudFamily => "";

    public override void OpenFromHome()
    {
        if (HudStat == "")
        {
            ShowEventMainDialog();
            return;
        }

        StatManager.TrackCount("ui_nav", "map", HudStat, "click", HudFamily, GameProgressManager.GetLastUnlockedLevelName(), 1);
        OpenOnline();
    }

    /// <summary>The press is counted as one before a level.</summary>
    public override void OpenFromLevel()
    {
        if (HudStat == "") OpenFromHome();
        else OpenOnline();
    }

    protected void OpenOnline()
    {
        if (Packages.IsOnline) ShowEventMainDialog();
        else ModalDialog.DoModal<OfflineDialog>();
    }

    public virtual bool ShowEventMainDialog()
    {
        if (!IsTutorialComplete) return ShowEventInfoDialog();
        if (GetState() is not TActiveState || EventContext.CurrentEventInstance == null) return false;
        return Dialogs.Open(MakeMainDialog()).Dialog.Exists();
    }

    /// <summary>Counts what the player does with the sheet that explains it.</summary>
    /// <param name="what">"view", or "click" when he goes there.</param>
    protected virtual void TrackInfo(string what)
    {
        if (InfoStat != "")
            StatManager.TrackCount("dialog", InfoStat, what, "", (EventContext as CountingEventContext)?.TypeName, $"{StatManager.GetMaxLevelReached()}", 1);
    }

    /// <summary>However he has closed it.</summary>
    /// <param name="isStarted">He wants to go there.</param>
    /// <param name="takesPart">He has done so before.</param>
    protected virtual void OnInfoClosed(bool isStarted, bool takesPart) { }

    /// <summary>For <see cref="EventInfoDialog"/>.</summary>
    protected abstract Element MakeInfoScene();
    protected abstract ModalDialog MakeMainDialog();

    public override void Initialize()
    {
        base.Initialize();
        if (EventContext is not CountingEventContext counter) return;
        counter.WatchToEarn = Object.Add<CountingEvent_WatchToEarn>(clip => clip.Event = counter);
        counter.TimerWatchToEarn = Object.Add<CountingEvent_TimerBasedWatchToEarn>(clip => clip.Event = counter);
    }

    public override void SetupLevelLoadBoosts(LevelLoadParameters lvlParams, string levelName) => EventContext.TakeAlong(lvlParams);

    protected override void Configure(SolidMachine<EventTrigger> machine)
    {
        machine.State<GiftEvent_NotStartedState>().On(EventTrigger.ActivateForAll).GoesTo<GiftEvent_ActiveForAllState>();
        machine.State<GiftEvent_ActiveForAllState>().On(EventTrigger.ActivateForMe).GoesTo<GiftEvent_ActiveForMeState>()
            .On(EventTrigger.ResetEvent).GoesTo<GiftEvent_NotStartedState>();
        machine.State<GiftEvent_ActiveForMeState>()
            .On(EventTrigger.StartEvent)
            .GoesTo<TActiveState>()
            .On(EventTrigger.ResetEvent)
            .GoesTo<GiftEvent_NotStartedState>();
        var active = machine.State<TActiveState>().On(EventTrigger.ResetEvent).GoesTo<GiftEvent_NotStartedState>();
        if (HasEndDialog) active.On(EventTrigger.EndEvent).GoesTo<GiftEvent_EndState>();
        else active.On(EventTrigger.EndEvent).GoesTo<GiftEvent_NotStartedState>();
        machine.State<GiftEvent_EndState>()
            .On(EventTrigger.ResetEvent)
            .GoesTo<GiftEvent_NotStartedState>()
            .On(EventTrigger.FinalizeEvent)
            .GoesTo<GiftEvent_NotStartedState>();
    }
}

/*
 * Tells the player how many crystals he lacks for the throw he chose, and offers a clip, a request
 * to the squad or the next level. ShardsNeeded works the gap out anew from cost and wallet, while
 * _shownMissing remembers what was shown last. When a notification finds the gap smaller, TakeIn
 * lets crystals fly to the number and closes the dialog once nothing is missing. A tick each
 * second keeps the ask button in step with its waiting time.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>A few crystals are missing: new levels have some, the squad may have some, and so has a clip.</summary>
public sealed class RorevUverNotEnoughShardsDialog(RorevUverContext jelly, bool boosted) : ModalDialog, IHasLayout
{
    private const int MostFlying = 6;
    private const float CountTime = .7f;

    private Button _ask = null!;
    /// <summary>
    /// The clip started last. Until it is done, Watch starts no other.
    /// </summary>
    private Routine? _watching;
    /// <summary>
    /// Where the next crystals fly from: the clip, if he has watched one, otherwise the ask button.
    /// TakeIn clears it after the flight.
    /// </summary>
    private SceneObject? _giver;
    private int _shownMissing;

    public static RorevUverNotEnoughShardsDialog Example => new(RorevUverContext.Example, true);

    /// <summary>
    /// Stops at zero: at a cost of 30, a wallet of 18 lacks 12 and one of 35 lacks 0, the value on
    /// which TakeIn closes the dialog.
    /// </summary>
    private int ShardsNeeded => Math.Max(0, (boosted ? jelly.BoostedPlayCost : jelly.NormalPlayCost) - jelly.ShardsWalletCount);

    public Element Layout()
    {
        var ask = Button("blue", "", 270, 58).Named("Ask").OnClick(Ask).With<Button>(button => _ask = button);
        // Without an offer this stays empty, and the ask button has the row to itself.
        Element[] clip = jelly.WatchToEarn.OrNull() is RorevUverShardsWatchToEarn offer
            ? [SheetClip.Layout(offer, Button("amber", Say("+Amount", "n", offer.Amount), 170, 58, "film"), () => Watch(offer), () => offer.Enabled())] : [];
        return Notice(
            "green",
            Say("GR_Crystals_Short_Title"),
            Row(14, Icon("jelly-shard", 84), Text($"{ShardsNeeded}", TextStyle.BigFigure.Sized(52)).Named("Missing")),
            Text(Say("GR_Crystals_Short_Body"), TextStyle.Lead.Sized(21)).Sized(470),
            Row(14, [.. clip, ask]), Button("green", NextLevel.PlayText, 270, 74).Named("Play").OnEnter().OnClick(GoToLevels)).CanClose();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.PeriodicUpdate1sec += Tick;
        GameNotifications.JellyShardsChanged += OnShardsChanged;
        Track("dialog", "view", "insufficient_shards");
        // OnShardsChanged compares with this. Left at 0, no gap could be smaller, and no crystals
        // would ever fly.
        _shownMissing = ShardsNeeded;
        Tick();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        JXEngineNotifications.PeriodicUpdate1sec -= Tick;
        GameNotifications.JellyShardsChanged -= OnShardsChanged;
        Track("ui_nav", "insufficient_shards", "click_close");
    }

    private void Track(string counter, string phylum, string what) => StatManager.TrackCount(
        counter, "diviravora", phylum, what, RorevUverContext.TrackingFamilyString, $"{RorevUverContext.TotalScore}",
        jelly.ShardsCount_LeaderboardPos, RorevUverContext.OwnScore);

    private void Tick()
    {
        _ask.IsUsable = jelly.IsRequestShardsAvailable;
        _ask.Object.GetBelow<Label>(true)!.Text = _ask.IsUsable
            ? Say("GR_Crystals_Ask")
            : Say("GR_Crystals_AskIn", "time", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(jelly.TimeToRequestShards));
    }

    private void Watch(RorevUverShardsWatchToEarn offer)
    {
        if (_watching is { IsDone: false }) return;
        _giver = Object.Find("Clip");
        _watching = StartRoutine(offer.Watch());
    }

    private void OnShardsChanged()
    {
        if (ShardsNeeded < _shownMissing) StartRoutine(TakeIn());
        else Tick();
    }

    /// <summary>They fly to where they were missing. Once there are enough of them, nothing is left to say here.</summary>
    private IEnumerator TakeIn()
    {
        var (before, now, missing) = (_shownMissing, ShardsNeeded, Object.Find("Missing")!);
        // Set before the first wait, so that crystals which arrive during the flight are counted
        // from here and not shown twice.
        _shownMissing = now;
        JXEngineNotifications.RaiseAudio("JellyShards");
        StartRoutine(UIHelper.crDoRollup(before, now, CountTime, missing.Get<Label>()));
        // If the gap shrinks from 12 to 4, eight have come, but only six are seen to fly.
        yield return JXDoober.SpawnDoobers(
            RewardFlight.Create(
                Object, _giver.OrNull() ?? _ask.Object, missing, PostLevelWinRewardCellViewModel.Reward.HardCurrency, Math.Min(before - now, MostFlying)),
            RewardFlight.Pickup("jelly-shard"));
        _giver = null;
        // Read again instead of using now, as the wallet may have changed during the flight.
        if (ShardsNeeded == 0) Dialogs.Close(this);
        else Tick();
    }

    private void Ask()
    {
        if (!SquadsManager.OnlineCheck()) return;
        // Off at once, without waiting for the next tick, which then goes by the context again.
        _ask.IsUsable = false;
        SquadsManager.Instance.OrNull()?.SendAskShardsMessage();
    }

    private void GoToLevels()
    {
        Track("ui_nav", "insufficient_shards", "click_continue");
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        // If no next level is near, closing the dialogs is all that happens.
        if (NextLevel.IsNear) NextLevel.Go();
    }
}

/*
 * Shows the squad's lane with its score, prizes and ranking, and starts throws from there. Layout
 * mostly builds empty places and keeps them in fields; OnFirstRun fills them, so nothing that
 * touches those fields may run earlier. ShowProgress replays the rise from the score last seen to
 * the present one, stores it as seen and then gives two lessons. A tick each second and the shard
 * notification keep prices, waiting times and the wallet current. Play checks connection and
 * wallet, then Throw lets the crystals fly and asks the event manager for the level.
 */
using System.Collections;
using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <summary>
/// The lane: how much the squad has eaten, who has thrown most, and the next throw. What has happened since the player last looked happens once more before
/// his eyes.
/// </summary>
public sealed class RorevUverMainDialog(RorevUverContext jelly) : ModalDialog, IHidesHud, IHasLayout
{
    private const float UsualWidth = 450, NarrowWidth = 600;
    private const float LaneHeight = 476, NarrowLane = 580;
    private const float OverJelly = 470;
    private const float ListHeight = 186;
    private const float SecondsToFill = 1.5f;
    private const float SecondsToPay = 1;
    private const int MostCrystals = 6;

    private JellyLane _lane = null!;
    private FruitCatapult _catapult = null!;
    private JellyThirds _thirds = null!;
    private Label _eaten = null!;
    private Label _shards = null!;
    private Label _freeIn = null!;
    private SceneObject _throws = null!;
    private SceneObject _ask = null!;
    /// <summary>
    /// This and _canAsk hold what ShowThrows drew last, not what is true now. Tick compares them
    /// with the context and has the buttons built anew only when one of them differs.
    /// </summary>
    private bool _isFree;
    private bool _canAsk;
    /// <summary>
    /// True while the crystals fly, so that a second press in the meantime starts no second throw.
    /// </summary>
    private bool _isPaying;
    /// <summary>
    /// The wallet as last drawn, from which OnShardsChanged lets the number roll up.
    /// </summary>
    private int _shownShards;

    public static RorevUverMainDialog Example => new(RorevUverContext.Example);

    /// <summary>In an upright window the lane is as wide as the sheet, which its title makes wide.</summary>
    private static float Width => WideSheet.IsNarrow ? NarrowWidth : UsualWidth;

    public Element Layout()
    {
        // The lane begins at the tier of the score last seen, not the present one; otherwise
        // ShowProgress would have no part left to take away before his eyes.
        var view = WideSheet.View(new(UsualWidth + 2, LaneHeight), new(NarrowWidth + 2, NarrowLane), (width, height) =>
                JellyLane.Layout(width, height, jelly.GetTierFromScore(jelly.LastSeenScore), (lane, catapult) => (_lane, _catapult) = (lane, catapult)))
            .WithTimer(jelly).InFront(.17f, .07f, Purse("jelly-shard", "", false, 112).With<Label>(shards => _shards = shards))
            .InFront(.69f, .07f, Column(0).Named("Ask").Do(ask => _ask = ask).Sized(250, 46));
        return Dialog("green", Say("GR_Title"), Column(0, Space(0, 22), Halves(30, view, Column(8,
            Text("", TextStyle.Headline.Sized(23)).With<Label>(eaten => (_eaten, eaten.MaxLines) = (eaten, 1)).Sized(Width, 32).Wide(static () => Width),
            JellyThirds.Layout(jelly, static () => Width, ShowPrizes).With<JellyThirds>(thirds => _thirds = thirds),
            new Element("Ranking").Turning((place, _) =>
            {
                // The rows are built again only when the width has changed. Without this check
                // each call would throw the ranking away and build the same one once more.
                if (place.FixedWidth == Width) return;
                place.FixedWidth = Width;
                place.Object.DestroyChildren();
                JellyRanking.Layout(Width, ListHeight).Build(place.Object);
            }),
            Column(0).Named("Throws").Do(throws => _throws = throws).Sized(Width, 80).Wide(static () => Width),
            Text("", TextStyle.Note).With<Label>(free => _freeIn = free).Sized(Width, 22).Wide(static () => Width))
            .Sized(Width, 484).Wide(static () => Width))), 1020)
            .CanClose().WithHelp(Explain);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.PeriodicUpdate1sec += Tick;
        GameNotifications.JellyShardsChanged += OnShardsChanged;
        // RorevUver_ActiveState measures from this moment how long the lane may not offer itself
        // again, so it is saved right away.
        jelly.LastOpenedMainUiTimestamp = JXTime.CurrentServerTimeWithOffsetAndFallback;
        JXGameManager.RequestSaveUserBlob();
        // One opening counts for one milestone at most: whoever lacks both lessons is counted for
        // the first, and for the second only at an opening where the first is known.
        if ((jelly.FTUESeen & RorevUverContext.FTUEGroup.Group1) == 0) StatManager.TrackMilestone("ftue_gummy_dialog", "ftue1");
        else if ((jelly.FTUESeen & RorevUverContext.FTUEGroup.Group2) == 0) StatManager.TrackMilestone("ftue_gummy_dialog", "ftue2");
        ShowThrows();
        StartRoutine(ShowProgress());
    }

    /// <summary>
    /// Takes back both subscriptions of OnFirstRun; they would otherwise keep calling into labels
    /// that are gone.
    /// </summary>
    protected override void OnDestroyed()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= Tick;
        GameNotifications.JellyShardsChanged -= OnShardsChanged;
        base.OnDestroyed();
    }

    /// <summary>What a throw costs now: the usual one is free from time to time, the strong one never.</summary>
    private void ShowThrows()
    {
        _isFree = jelly.IsFreePlayAvailable;
        _shownShards = jelly.ShardsWalletCount;
        _shards.Text = LocaleFormatter.formatNumber(_shownShards);
        _canAsk = jelly.IsRequestShardsAvailable;
        // The place itself stays and only its content is exchanged: a button while asking is
        // allowed, otherwise an empty chip, whose words come from Tick.
        _ask.DestroyChildren();
        (_canAsk ? Button("blue", Say("GR_Crystals_Ask"), 190, 44).Named("AskSquad").OnClick(Ask) : Chip("white", "", "", 26)).Build(_ask);
        _throws.DestroyChildren();
        Row(
            16,
            Press("square-white",
                Column(0,
                    Text(Say("GR_Times", "n", RorevUverContext.BoostedPlayMultiplier), TextStyle.Figure.Sized(20)),
                    Row(2, Icon("jelly-shard", 24), Text($"{jelly.BoostedPlayCost}", TextStyle.Figure.Sized(17)))),
                76)
                .Named("Boosted").OnClick(() => Play(true)),
            (_isFree
                ? Button("green", Say("GR_Play_Free"), 290, 76)
                : Button("green", Say("GR_Play"), 268, 76, "jelly-shard", $"{jelly.NormalPlayCost}")).Named("Play").OnEnter().OnClick(() => Play(false)))
            .Build(_throws);
        // Fills in the waiting times at once instead of up to a second later. Tick calls back here
        // only if a flag has changed since it was read above, so the two don't chase each other.
        Tick();
    }

    /// <summary>Some come from a mate while he looks.</summary>
    private void OnShardsChanged()
    {
        // Kept first, because ShowThrows overwrites _shownShards. From 3 to 8 the number rolls up
        // from 3; if it has become smaller, the new one just stands there.
        var before = _shownShards;
        ShowThrows();
        if (_shownShards <= before) return;
        _shards.Object.Parent!.Punch(.12f, .4f);
        StartRoutine(UIHelper.crDoRollup(before, _shownShards, SecondsToPay, _shards));
    }

    private void Tick()
    {
        if (_isFree != jelly.IsFreePlayAvailable || _canAsk != jelly.IsRequestShardsAvailable) ShowThrows();
        // Only for the chip. While the button stands there, the first label below _ask would be
        // the button's own words.
        if (!_canAsk) _ask.GetBelow<Label>(true)!.Text = Say("GR_Crystals_AskIn", "time", EventTimer.InShort(jelly.TimeToRequestShards));
        _freeIn.Text = _isFree ? "" : Say("GR_Play_FreeIn", "time", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(jelly.TimeToFreePlay));
    }

    /// <summary>
    /// Replays what was eaten since the last look. If nothing was, the total merely stands there
    /// and the lessons follow.
    /// </summary>
    private IEnumerator ShowProgress()
    {
        var (before, now) = (jelly.LastSeenScore, RorevUverContext.TotalScore);
        Show(before);
        yield return Wait.Seconds(.6f);
        if (now > before)
        {
            var tier = jelly.GetTierFromScore(before);
            JXEngineNotifications.RaiseAudio("MainUI_Cannon_Shoot");
            _catapult.Throw();
            // Runs beside the counting below, which doesn't wait for the hit.
            StartRoutine(_lane.Hit(_catapult.Mouth, "jelly-shot-red", 1.25f));
            for (var time = 0f; time < SecondsToFill; time += StageClock.Delta)
            {
                // Rises evenly with time: from 1000 to 4000, after .75 seconds, it shows 1000 +
                // 3000 * .75 / 1.5 = 2500. The loop ends before the full number is reached, so
                // Show(now) after it sets the exact one.
                Show(before + (long)((now - before) * time / SecondsToFill));
                yield return null;
            }

            // Compares the tiers before and after, so a rise over two of them at once goes
            // straight to the higher one and counts one milestone.
            if (jelly.GetTierFromScore(now) > tier)
            {
                JXEngineNotifications.RaiseAudio("JellyPartGone");
                _lane.Show(jelly.GetTierFromScore(now));
                StatManager.TrackMilestone("gummy_tier", $"tier{(int)jelly.GetTierFromScore(now)}");
            }
        }

        Show(now);
        // Stored only after the replay. If the routine is cut off earlier, the old score stays and
        // the rise is shown again next time.
        jelly.LastSeenScore = now;
        JXGameManager.RequestSaveUserBlob();
        // So that its face can be seen, and the throwers read.
        yield return Teach(RorevUverContext.FTUEGroup.Group1, (words, isKnown) => SheetTip.Tell(Object, _lane.Object, words, isKnown, OverJelly));
        yield return Teach(RorevUverContext.FTUEGroup.Group2, (words, isKnown) => SheetTip.TellBeside(Object, _thirds.Object, words, isKnown));
    }

    /// <summary>
    /// Gives a lesson unless its flag is set, and sets the flag afterwards. The tip gets IsKnown as
    /// well, because the player can learn by doing while it is open: ShowPrizes and Throw set the
    /// same flags.
    /// </summary>
    private IEnumerator Teach(RorevUverContext.FTUEGroup lesson, Func<string, Func<bool>, IEnumerator> tell)
    {
        if (IsKnown()) yield break;
        yield return tell(Say("GR_Lesson_" + lesson), IsKnown);
        jelly.MarkFTUEComplete(lesson);

        bool IsKnown() => (jelly.FTUESeen & lesson) != 0;
    }

    private void Show(long score)
    {
        // As long as no squad name is loaded, a general word stands in its place.
        _eaten.Text = Say(
            "GR_Eaten", "squad", SquadsManager.Instance.OrNull()?.GuildBlob?.Attributes?.Name ?? Say("Squads_HUD"), "num", LocaleFormatter.formatNumber(score));
        _thirds.Show(score);
    }

    private void Play(bool boosted)
    {
        // Goes by the _isFree that the button was drawn with, so he pays what he saw. The strong
        // throw costs its price even while the usual one is free.
        var cost = boosted ? jelly.BoostedPlayCost : _isFree ? 0 : jelly.NormalPlayCost;
        Track(boosted ? "click_boosted_play" : "click_play", boosted ? $"{RorevUverContext.BoostedPlayMultiplier}" : $"{RorevUverContext.OwnRank}", cost);
        if (!Packages.IsOnline) Track(boosted ? "click_boosted_play_offline" : "click_play_offline", $"{RorevUverContext.OwnRank}", 0);
        // The clicks above are counted even when the throw ends here for want of a connection or a
        // manager.
        if (!SquadsManager.OnlineCheck() || jelly.manager.OrNull() is not RorevUverEventManager kind) return;
        if (!(boosted ? jelly.HasEnoughShardsForBoostedPlay : _isFree || jelly.HasEnoughShardsForNormalPlay))
            Dialogs.OpenOnce(new RorevUverNotEnoughShardsDialog(jelly, boosted));
        else if (!_isPaying) StartRoutine(Throw(kind, boosted, cost));
    }

    /// <summary>The crystals fly into the catapult. They are paid when the board stands.</summary>
    private IEnumerator Throw(RorevUverEventManager kind, bool boosted, int cost)
    {
        _isPaying = true;
        if (boosted) _catapult.Show(true);
        if (cost > 0)
        {
            // Only the label runs down; nothing here takes shards from the wallet. If the level
            // doesn't start, ShowThrows writes the wallet's count over it again. However high the
            // cost, no more than MostCrystals fly.
            StartRoutine(UIHelper.crDoRollup(jelly.ShardsWalletCount, jelly.ShardsWalletCount - cost, SecondsToPay, _shards));
            yield return JXDoober.SpawnDoobers(
                RewardFlight.Create(
                    Object, _shards.Object, _catapult.Object, PostLevelWinRewardCellViewModel.Reward.HardCurrency, Math.Min(cost, MostCrystals)),
                RewardFlight.Pickup("jelly-shard"));
        }

        // Released before the start is tried, so that the buttons work again if it fails.
        _isPaying = false;
        if (!kind.TryStartRorevUverLevel(boosted))
        {
            _catapult.Show(false);
            ShowThrows();
            yield break;
        }

        // Whoever has thrown needs no first lesson any more, even if he never saw its tip to the
        // end.
        jelly.MarkFTUEComplete(RorevUverContext.FTUEGroup.Group1);
        JXEngineNotifications.RaiseAudio("CatapultLoaded");
    }

    private void Ask()
    {
        if (!SquadsManager.OnlineCheck()) return;
        jelly.CountAsking("main_ui");
        SquadsManager.Instance.OrNull()?.SendAskShardsMessage();
    }

    private void ShowPrizes()
    {
        Track("click_tier_reward", $"{RorevUverContext.TotalScore}", RorevUverContext.OwnScore);
        // Looking at the prizes settles the second lesson, also while its tip is open, since that
        // asks for the same flag.
        jelly.MarkFTUEComplete(RorevUverContext.FTUEGroup.Group2);
        Dialogs.OpenOnce(new RorevUverTierRewardsDialog(jelly));
    }

    private void Explain()
    {
        Track("click_info_icon", $"{RorevUverContext.TotalScore}_{RorevUverContext.OwnScore}", jelly.GummyHP);
        if (jelly.manager.OrNull() is RorevUverEventManager kind) kind.Explain();
    }

    private void Track(string what, string genus, int value) =>
        StatManager.TrackCount("ui_nav", "diviravora", "main_ui", what, RorevUverContext.TrackingFamilyString, genus, jelly.ShardsCount_LeaderboardPos, value);
}

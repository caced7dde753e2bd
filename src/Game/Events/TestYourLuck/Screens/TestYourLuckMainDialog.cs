/*
 * Plays the table of sweets on a state that the TestYourLuckContext keeps. GoOn reads that state
 * and picks the wait, Pikko's question or a new row, which BringIn lays before AskForSweet lets
 * the player choose. A tapped sweet goes from Choose to Unwrap, which gets the result from the
 * context first and then plays it out, ending with Pikko, a gift or the next row. Clear takes down
 * cards and ends the choosing, so each step calls it before it puts up something else. Layout
 * fills the fields for belt, tray and cards, and must have done so before GoOn runs.
 */
using System.Collections;
using static Stage.BoxCorner;
using static Stage.Ui;

/// <summary>
/// The belt with five sweets, and the tray below it. Whatever happens here is saved before it is shown, so the player can leave at any time, and
/// finds things as they were.
/// </summary>
public sealed class TestYourLuckMainDialog(TestYourLuckContext luck) : ModalDialog, IHidesHud, IHasLayout
{
    /// <summary>
    /// Indexes into both _places and _cards, so their order must match the rows of _places.
    /// </summary>
    private const int OnTheLeft = 0, OnTheRight = 1, Above = 2, InTheMiddle = 3;
    private const float UprightWidth = 704, UprightHeight = 900, HighHeight = 1220;
    private const float CardWidth = 480;
    private const float LookTime = .9f;
    private const float FlyTime = .5f;
    private const float SmallPikko = .5f;

    /// <summary>
    /// Where cards may lie: beside Pikko at the left and the right, above the sweets, and where the sweets have been. In an upright window they lie above him.
    /// </summary>
    private static readonly (BoxCorner Usual, BoxCorner Upright, BoxCorner High)[] _places =
    [
        (new(.23f, .32f), FromMiddle(0, -195), FromMiddle(0, -355)), (new(.77f, .32f), FromMiddle(0, -195), FromMiddle(0, -355)),
        (new(.5f, .3f), FromMiddle(0, -180), FromMiddle(0, -340)), (new(.5f, .42f), FromMiddle(0, -60), FromMiddle(0, 60)),
    ];

    /// <summary>
    /// Empty holders, one for each of _places. ShowCard builds into them, and Clear empties them
    /// but leaves the holders standing.
    /// </summary>
    private readonly SceneObject[] _cards = new SceneObject[_places.Length];
    private SweetsBelt _belt = null!;
    private KeptTray _tray = null!;
    private RowsMeter _rows = null!;
    private SceneObject _below = null!;
    private SceneObject _purse = null!;
    private Puppet? _marzel;
    /// <summary>
    /// Set only while the wait card stands. Tick and OnCloseButton tell by it whether the player is
    /// waiting.
    /// </summary>
    private Label? _wait;
    /// <summary>
    /// True from AskForSweet until the next Clear. Outside that time a tap on a sweet opens
    /// nothing.
    /// </summary>
    private bool _isChoosing;
    /// <summary>
    /// Whether the next "let him" is final. It isn't saved, so a dialog opened anew warns once
    /// more.
    /// </summary>
    private bool _isWarned;

    public static TestYourLuckMainDialog Example => new(TestYourLuckContext.Example);

    public Element Layout()
    {
        var scene = Scene(new SceneShape(Upright: new(UprightWidth, UprightHeight)) { High = new(UprightWidth, HighHeight) })
            .Do(static stage => EventPlace.Show(stage, "lantern-fair"))
            .Over(
                new(.5f, .5f),
                (FromMiddle(0, 68), .69f), (FromMiddle(0, 140), 1),
                new Element("Belt").Add<SweetsBelt>(belt => belt.Chosen = Choose).With<SweetsBelt>(belt => _belt = belt))
            .Over(new(.117f, .972f), (FromMiddle(-275, 440), .65f), (FromMiddle(-275, 567), .65f), new Element("Marzel").Do(place =>
                _marzel = EventView.Figure(place, "marzel", EventView.Middle.X, EventView.Middle.Y, 240, "idle", 5)))
            .Over(new(.5f, .803f), At(0, 232), At(0, 361), KeptTray.Layout().With<KeptTray>(tray => _tray = tray))
            .Over(new(.5f, .93f), At(-62, 363), At(-62, 490), Column(0).Named("Below").Do(below => _below = below))
            .Over(new(.866f, .82f), At(202, 370), At(202, 497), RowsMeter.Layout().With<RowsMeter>(rows => _rows = rows));
        for (var i = 0; i < _places.Length; i++)
        {
            // A for loop has one variable for all its closures. Without this copy, a callback that
            // runs after the loop would find i at 4, past the end of _cards.
            var place = i;
            scene = scene.Over(_places[i].Usual, (_places[i].Upright, 1), (_places[i].High, 1), Column(0).Named($"Card{i}").Do(card => _cards[place] = card));
        }

        return scene.Over(new(.5f, .07f), At(0, -412), At(0, -572), Ribbon("blue", Say("TYL_Title")).Named("Title"))
            .Over(new(.5f, .145f), At(0, -348), At(0, -508), EventTimer.Layout(luck))
            .Over(new(.044f, .067f), At(-318, -412), At(-318, -572),
                Press("round-white", Mark("question", 26, TextStyle.Ink), 58).Named("Help").OnClick(Explain))
            .Over(new(.16f, .055f), At(-255, -348), At(-255, -508),
                Column(0, CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin", 150)).Do(purse => _purse = purse))
            .Over(new(.956f, .067f), At(318, -412), At(318, -572), Close().OnClick(OnCloseButton))
            .Add<ChangeMusicZoneID>(static music => (music.MusicZoneID, music.OnlyAtHome) = ("tyl", true));

        static (BoxCorner, float) At(float right, float down) => (FromMiddle(right, down), 1);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.PeriodicUpdate1sec += Tick;
        // Holds until the run ends: EndRun in the context sets it back for the next table.
        luck.HasSeenTable = true;
        GoOn();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Undoes what OnFirstRun added; otherwise the static event would go on calling a dialog
        // that is gone.
        JXEngineNotifications.PeriodicUpdate1sec -= Tick;
        // Of a sheet that wasn't answered; what the end leaves is told with words of its own.
        if (luck.manager.OrNull()?.GetState() is TestYourLuck_ActiveState) luck.GrantPendingRewards();
    }

    /// <summary>Whatever stands now.</summary>
    private void GoOn()
    {
        _tray.Show(luck.RewardsInSlots);
        _rows.Show(luck.CurrentStreak);
        // The wait comes first: while it lasts, the context answers every Unwrap with an error, so
        // sweets would be of no use.
        if (luck.CooldownTimeLeft > 0) ShowWait();
        else if (luck.BombEncountered)
        {
            _belt.Lay();
            // Which sweet was tapped isn't saved, so after a return Pikko sits in a fixed one.
            // With five sweets that is index 3, and his card lies on the left.
            MeetPikko(SweetsBelt.Count - 2);
        }
        else StartRoutine(BringIn());
    }

    private void Tick()
    {
        // Without a manager, as with Example, this doesn't match and the dialog stays open.
        if (luck.manager.OrNull() is { } kind && kind.GetState() is not TestYourLuck_ActiveState) Leave();
        else if (_wait.Exists())
        {
            // This happens once: GoOn leads to a Clear, which drops the label, so the next tick
            // doesn't come here.
            if (luck.CooldownTimeLeft == 0) GoOn();
            else _wait!.Text = WaitText;
        }
    }

    private void OnCloseButton()
    {
        if (_wait.Exists()) StatManager.TrackCount("dialog", "testyourluck", "play_again", "click_close", "", "", $"{TestYourLuckContext.ReplayCost}", 0);
        Leave();
    }

    private string WaitText => Say("TYL_Cooldown_Body", "time", LocaleFormatter.formatRelativeTimeRoundedToMinUnits(luck.CooldownTimeLeft));

    private IEnumerator BringIn()
    {
        Clear();
        // Choosing begins only when the belt has come to rest, as AskForSweet waits for this.
        yield return _belt.BringIn();
        AskForSweet();
    }

    private void AskForSweet()
    {
        Clear();
        // Must follow Clear, which sets it to false.
        _isChoosing = true;
        _marzel?.Play("point");
        ShowCard(Above, "panel-small", Text(Say("TYL_Choose")), RewardCards.Row(luck.RewardsOfRow, 40, 14));
        // With an empty tray there is nothing to keep, so the first row offers no way to stop.
        if (luck.RewardsInSlots.Count > 0)
            Row(20,
                Button("amber", Say("TYL_KeepAll"), 270, 72).Named("Keep").OnClick(AskToStop),
                Text(Say("TYL_GoOn"), TextStyle.Lead with { Color = TextStyle.Cream })
                    .Turning(static (box, isUpright) => box.MostWidth = isUpright ? 270 : 400)).Add<TurnsWithWindow>().Build(_below);
    }

    private void AskToStop()
    {
        Count("end");
        // Ends the choosing too, so no sweet can be opened behind the question. GoOnUnwrapping
        // allows it again, with the same sweets still lying there.
        Clear();
        ShowCard(Above, "panel-medium", Text(Say("TYL_Quit_Title"), TextStyle.Headline), Text(Say("TYL_Quit_Body")),
            Row(14,
                Button("white", Say("TYL_Quit_Back"), 180, 64).Named("Back").OnClick(GoOnUnwrapping),
                Button("amber", Say("TYL_Quit_Keep"), 200, 64).Named("Stop").OnEnter().OnClick(() => StartRoutine(TakeHome()))));
    }

    private void GoOnUnwrapping()
    {
        Count("end_continue");
        AskForSweet();
    }

    /// <summary>From the tray to where it is counted.</summary>
    private IEnumerator TakeHome()
    {
        Count("end_end");
        Clear();
        // The pictures are fetched before KeepAll empties the list, as they are what flies away.
        var things = _tray.Show(luck.RewardsInSlots);
        // Moves the tray to the pending rewards, starts the wait and saves, all before anything
        // moves on the screen.
        luck.KeepAll();
        _marzel?.Play("cheer");
        JXEngineNotifications.RaiseAudio("TYL-Reward-Grant");
        // The rewards are granted while the arguments are worked out, so before the flight begins.
        yield return RewardFlights.FlyFromOpenSheet(Object, luck.GrantPendingRewards(), things);
        yield return _belt.TakeOut();
        GoOn();
    }

    private void Choose(int sweet)
    {
        if (_isChoosing) StartRoutine(Unwrap(sweet));
        else _cards.FirstOrDefault(static card => card.Children.Count > 0)?.Punch(.04f, .4f); // that wants an answer first
    }

    private IEnumerator Unwrap(int sweet)
    {
        // Must be read before Unwrap, which raises the streak: from streak 4 it goes to 5, and
        // RewardsOfRow would then tell of the row after this one.
        var others = luck.RewardsOfRow.ToList();
        // The context isn't told which sweet was tapped; that only decides where the result is
        // shown.
        var found = luck.Unwrap();
        // Nothing has changed then, and as Clear hasn't run, the card stays and the player may tap
        // again.
        if (found.Result == TestYourLuckRoundResult.Error) yield break;
        luck.MarkFTUEComplete(TestYourLuckContext.FTUEGroup.Group1);
        Clear();
        JXEngineNotifications.RaiseAudio("Wrapper-Open");
        if (found.Reward is not { } reward)
        {
            MeetPikko(sweet);
            yield break;
        }

        // What he has won isn't shown a second time among the others.
        others.RemoveAll(other => other.RewardId == reward.RewardId);
        var prize = _belt.Unwrap(sweet, RewardCards.PictureOf(reward));
        _marzel?.Play("cheer");
        yield return Wait.Seconds(LookTime);
        // At the jackpot the context has already emptied the tray and begun the wait, so the prize
        // has no slot to fly to.
        if (!found.IsJackpot)
        {
            // The reward is in the list already, so this finds its own slot: a new third kind
            // gives index 2. The tray is drawn anew only after the landing.
            yield return prize.MoveInWorldTo(_tray.PlaceOf(luck.FindSlotForReward(reward)).Position, FlyTime).With(Ease.InOutSine);
            prize.Destroy();
            _tray.Show(luck.RewardsInSlots);
            _rows.Show(luck.CurrentStreak);
        }
        else _rows.Show(TestYourLuckContext.MilestoneStreakValues[TestYourLuckContext.Jackpot]); // his own count has begun anew

        yield return ShowOthers(sweet, others, true);
        // Milestone is -1 for an ordinary row. With milestones at 5, 15, 20 and 30, the fifth row
        // gives 0 and so a gift, and the next row waits until that is taken.
        if (found.Milestone < 0) yield return BringIn();
        else
            ShowGift(
                found.IsJackpot ? "TYL-Jackpot" : "TYL-Milestone",
                found.IsJackpot ? [Text(Say("TYL_Jackpot_Title"), TextStyle.Headline), Text(Say("TYL_Jackpot_Body"))]
                    : [Text(Say("TYL_Milestone", "num", luck.CurrentStreak), TextStyle.Headline)]);
    }

    /// <summary>What was in the other ones, and away with all.</summary>
    private IEnumerator ShowOthers(int sweet, List<GameReward> rewards, bool withPikko)
    {
        int[] others = [.. Enumerable.Range(0, SweetsBelt.Count).Where(other => other != sweet)];
        // -1 is no sweet's index, so without Pikko the loop below never meets him.
        var pikko = withPikko ? Random.Shared.GetItems(others, 1)[0] : -1;
        var shown = rewards.ToArray();
        Random.Shared.Shuffle(shown);
        // Six rewards less the one he won leave up to five for four sweets. Pikko takes one of
        // these, and the picture at his index is passed over, so three are seen. If there are too
        // few rewards, the last sweets stay closed.
        foreach (var (other, i) in others.Select(static (other, i) => (other, i)))
            if (other == pikko) _belt.ShowPikko(other, SmallPikko);
            else if (i < shown.Length) _belt.Unwrap(other, RewardCards.PictureOf(shown[i]));
        yield return Wait.Seconds(LookTime);
        // Told before the belt goes out, while the opened sweets still lie there to be looked at.
        if (withPikko && !luck.IsFTUEComplete(TestYourLuckContext.FTUEGroup.Group2)) yield return TellOfOthers();
        yield return _belt.TakeOut();
    }

    /// <summary>The first time he may look as long as he likes.</summary>
    private IEnumerator TellOfOthers()
    {
        var isRead = false;
        ShowCard(Above, "panel-small",
            Row(16, Column(0, Text(Say("TYL_Info1"))).Growing(), Button("green", Say("OK"), 110, 52).Named("Read").OnEnter().OnClick(() => isRead = true)));
        yield return Wait.Until(() => isRead);
        // Marked only after the answer, so whoever leaves before it is told again next time.
        luck.MarkFTUEComplete(TestYourLuckContext.FTUEGroup.Group2);
        Clear();
    }

    private void MeetPikko(int sweet)
    {
        Clear();
        _isWarned = luck.RewardsInSlots.Count == 0; // there is nothing to lose
        _belt.ShowPikko(sweet);
        _marzel?.Play("idle");
        JXEngineNotifications.RaiseAudio("TYL_Bomb");
        AskPikko(sweet, "TYL_Pikko_Body");
    }

    private void AskPikko(int sweet, string words)
    {
        // Also hides the purse, so the purse must be shown after it.
        Clear();
        _purse.IsActive = true;
        // Zero until Pikko has once been talked out of it. Only the button without a price answers
        // to Enter, so no coins go by a stray key.
        var price = luck.CostToContinue;
        var swap = price > 0
            ? Button("green", Say("TYL_Pikko_Swap"), 200, 68, "coin", LocaleFormatter.formatNumber(price))
            : Button("green", Say("TYL_Pikko_Swap"), 200, 68).OnEnter();
        // Only where the discount takes something off: with a cost of 100 and 20 per cent, the
        // price is 80 and the chip says so.
        if (price > 0 && price < luck.CurrentRoundCoinCost) swap = swap.Over(1, 0, Chip("red", $"-{TestYourLuckContext.DiscountPercent} %"), -16, 2);
        // The card lies on the side away from the sweet. With five sweets, 0 and 1 put it on the
        // right, and 2 to 4 on the left.
        ShowCard(sweet < SweetsBelt.Count / 2 ? OnTheRight : OnTheLeft, "panel-medium", Text(Say("TYL_Pikko_Title"), TextStyle.Headline), Text(Say(words)),
            Row(14,
                Button("white", Say("TYL_Pikko_Let"), 160, 68).Named("Let").OnClick(() => GiveUp(sweet)),
                swap.Named("Swap").OnClick(() => Pay(luck.Continue, price, () => StartRoutine(Swap(sweet))))),
            DealOfTheDay("bomb_encountered"));
    }

    private IEnumerator Swap(int sweet)
    {
        Count("continue_click");
        Clear();
        _belt.LetFly(sweet);
        // Continue leaves the streak alone, so these are still the rewards of the row in which
        // Pikko sat.
        yield return ShowOthers(sweet, [.. luck.RewardsOfRow], false);
        yield return BringIn();
    }

    /// <summary>Whoever has something to lose is asked twice.</summary>
    private void GiveUp(int sweet)
    {
        // With an empty tray the first click already counts as "second", as MeetPikko sets the
        // flag.
        Count("give_up", _isWarned ? "second" : "first");
        if (!_isWarned)
        {
            _isWarned = true;
            _tray.Object.Punch(.08f, .6f);
            // Not by way of MeetPikko, which would take the warning back and ask forever.
            AskPikko(sweet, "TYL_Pikko_Sure");
            return;
        }

        StartRoutine(LoseAll(sweet));
    }

    private IEnumerator LoseAll(int sweet)
    {
        Clear();
        // Settles the loss and saves it before the tray is seen to empty. What is put in the
        // pending rewards here is shown by ShowGift at the end.
        luck.GiveUp();
        _tray.Show([]);
        _rows.Show(0);
        _belt.LetFly(sweet);
        yield return Wait.Seconds(LookTime);
        yield return _belt.TakeOut();
        ShowGift("", Text(Say("TYL_Lost_Title"), TextStyle.Headline), Text(Say("TYL_Lost_Body")));
    }

    /// <summary>Something for the player, which he has as soon as he answers.</summary>
    private void ShowGift(string sound, params ReadOnlySpan<Element> words)
    {
        Clear();
        if (sound != "") JXEngineNotifications.RaiseAudio(sound);
        // Filled when the row is built, and read by Take only after the click.
        IReadOnlyList<SceneObject> things = [];
        // More than five rewards are drawn smaller. After a jackpot the whole tray is among them.
        ShowCard(InTheMiddle, "panel-medium",
            [.. words, RewardCards.Row(luck.PendingRewards, luck.PendingRewards.Count > 5 ? 44 : 64, 22).Do(row => things = [.. row.Children]),
                Button("green", Say("Event_TakeThem"), 220, 68).Named("Take").OnEnter().OnClick(() => StartRoutine(Take()))]);

        IEnumerator Take()
        {
            // A click that finds nothing left to grant ends here, and doesn't start GoOn again.
            if (luck.PendingRewards.Count == 0) yield break;
            yield return RewardFlights.FlyFromOpenSheet(Object, luck.GrantPendingRewards(), things);
            GoOn();
        }
    }

    private void ShowWait()
    {
        Clear();
        _purse.IsActive = true;
        _marzel?.Play("idle");
        var price = TestYourLuckContext.ReplayCost;
        ShowCard(InTheMiddle, "panel-medium", Text(Say("TYL_Cooldown_Title"), TextStyle.Headline), Text(WaitText).With<Label>(words => _wait = words),
            Button("green", Say("TYL_Cooldown_Now"), 250, 68, "coin", LocaleFormatter.formatNumber(price))
                .Named("Now")
                .OnClick(() => Pay(luck.BuythroughCooldown, price, GoOn)),
            DealOfTheDay("play_again"));
        StatManager.TrackCount("dialog", "testyourluck", "play_again", "view", 0);
    }

    /// <summary>On days on which there is one: the second of the packages that the shop shows this player first.</summary>
    /// <param name="place">Where it is offered.</param>
    private Element DealOfTheDay(string place)
    {
        // Matches only a list of exactly three packages. Otherwise an empty space stands in, so
        // the card can be built the same way.
        if (!TestYourLuckContext.BundleDayEnabled || IAPPackageHelper.GetUserTop3BundlePackages(true) is not [_, var deal, _]) return Space(0);
        return Row(14,
            Icon(IAPPackageViewModel.PictureFor(deal), 56),
            Line(deal.PackageNameLocalized).Growing(),
            Button("amber", IAPPackageModel.ButtonText, 170, 52).Named("Deal").OnClick(() =>
            {
                StatManager.TrackCount("ui_nav", "testyourluck", "deal_of_the_day", place, deal.ItemCode, "", $"{luck.CurrentStreak}", 1);
                IAPPackageHelper.iapPackageInstance.OrNull()?.BuyIAPPackge(deal);
            }));
    }

    /// <summary>Whoever has too few coins is led to where there are more, and what he wanted is done when he is back with enough of them.</summary>
    private void Pay(Func<bool> pay, int price, Action then)
    {
        // Does the paying and the change of state in one; then only shows what follows.
        if (pay())
        {
            then();
            return;
        }

        // With a price of 100 and 60 coins, 40 are missing. If nothing is missing, paying failed
        // for another reason, such as an event that is over, and the shop wouldn't help.
        if (price - InventoryHelper.GetHardCurrencyOwned() is not (> 0 and var missing)) return;
        Leave();
        var kind = luck.manager.OrNull() as TestYourLuckEventManager;
        if (InventoryHelper.PushOutOfCurrencyState(GameProtoDatabase.GetHardCostCurrencyName(), missing) is { } shop) shop.OnStateExitCB += () =>
        {
            // Its answer isn't needed: the dialog opened next reads from the context whether it
            // was paid. The callback then isn't run, as it belongs to the dialog just closed.
            pay();
            kind.OrNull()?.ShowEventMainDialog();
        };
    }

    /// <summary>
    /// Adds to whatever the place holds, so callers clear first. The column is 480 - 56 = 424 wide,
    /// which leaves 28 on either side.
    /// </summary>
    private void ShowCard(int place, string paper, params ReadOnlySpan<Element> rows) =>
        Frame(paper, 28, 20, Column(12, rows).Sized(CardWidth - 56)).Build(_cards[place]);

    /// <summary>
    /// Every change of card goes through here. Without the reset of the label, Tick would take the
    /// wait for still standing.
    /// </summary>
    private void Clear()
    {
        (_isChoosing, _wait) = (false, null);
        foreach (var card in _cards) card.DestroyChildren();
        _below.DestroyChildren();
        _purse.IsActive = false; // it is looked at before something is paid
    }

    /// <summary>
    /// Sends the streak as it is at the call, so it must come before KeepAll or GiveUp, which set
    /// it to 0.
    /// </summary>
    private void Count(string phylum, string family = "") =>
        StatManager.TrackCount("ui_nav", "testyourluck", phylum, "", family, "", $"{luck.CurrentStreak}", 0);

    private void Explain() => (luck.manager.OrNull() as IGiftEvent)?.ShowEventInfoDialog();

    private void Leave() => Dialogs.Close(this);
}

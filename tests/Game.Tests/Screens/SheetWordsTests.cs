/*
 * Drives a table of sheets through a running game and compares two strings for each: the texts
 * with digits, and the outcome of each button. Open sets purse, powerups, bars and lives to known
 * values and runs the sheet's own action; Press and PressEscape count with Owned, send the input
 * and let Watch put changes and whereabouts into words. The managers are shared by the whole run,
 * and Open resets only part of their state, so a sheet has to prepare the rest itself, and the
 * order of the table matters. Differences are gathered and reported together at the end.
 */
using System.Text.RegularExpressions;
using MarzelMatch.RorevUver;
using Stage;
using Xunit;

namespace Tests;

/// <summary>
/// What sheets say of prizes, prices, places and times, and where their buttons lead. A sheet is opened for a player in a prepared state; then each
/// button is pressed, and what he has won or paid by it is compared, and where he is. Where he has one coin too little, each price leads to the shop.
/// </summary>
public partial class SheetWordsTests : HomeTest
{
    /// <summary>
    /// Each action runs many times, so it has to bring about its whole state anew. "two lives" is
    /// opened seven times: once to be read and left by Escape, once for each of its five buttons,
    /// and once more with 5 gold because Refill costs 6. The actions look up their managers only
    /// when they run, not when this field is filled. Gold is 500 where a button takes gold, and 0
    /// elsewhere.
    /// </summary>
    private static readonly Sheet[] _sheets =
    [
        new("two lives", 500, static () =>
        {
            // 630 seconds are 10 min 30 s. Words cuts the seconds off, so the half minute to spare
            // keeps the text at "10 min" while the sheet opens and settles.
            GameLivesManager.Instance!.GetCurrentDeviceLives().NextRefillTimestamp = JXTime.SteadyUnix + 630;
            Push<GetLivesState>();
        },
            "10 min | 6 | 30 min of lives a day, also now",
            "Machine: SugarMachineCarouselDialog; Refill: -6 gold, +3 lives, LiveFillConfirmDialog; About: GetLivesDialog; Subscribe: JXGenericMultifunctionDialog; Close: RoomState"),
        new("no shovel left", 500, static () => Push<PurchasePowerupState>(static state => state.powerupID = "powerup_shovel"),
            "x1 | instead of 5 | 1 d 23 h | 3",
            "Button: -3 gold, +1 powerup_shovel, RoomState; Close: RoomState"),
        new("three bags for a machine that takes more", 500, static () => Push<SugarMachinePurchaseState>(static state => state.MachineInteractedWith = 1),
            "12",
            "Button: -12 gold, +12 sugar, RoomState; Close: RoomState"),
        new("no bar", 500, static () => MarzelBarState.Open(),
            "5",
            "Button: SugarMachineCarouselDialog; Purchase: -5 gold, +1 marzel_bar, MarzelBarOpenDialog; Close: RoomState; Help: MarzelBarBenefitsDialog"),
        new("tickets for what one has twice", 0, static () => Dialogs.Open(new TicketGrantConfirmationDialog(3, 2)),
            "2 tickets are yours. | 3",
            "Button: RoomState; Escape: RoomState"),
        new("a spot at home", 0, static () => SocketManager.Instance!.GetSocketObjectById(SocketManager.Instance.GetNextUnlockableSockets()[0].id)!.DoTouch(),
            "1",
            "Buy: -1 stars, SocketDialog; Escape: RoomState"),
        new("second of the kites", 0, static () =>
        {
            var kites = LeaguesEventFeatureManager.Instance!;
            // Places count from zero: the member at place 1 carries the player's own id, and the
            // sheet calls him "Number 2".
            kites.CachedResultData = [.. Enumerable.Range(0, 5)
                .Select(static place =>
                    new BaseLeaderboardMember(place == 1 ? $"{JXGameManager.PlayerID}" : $"{place + 1}", place, 900 - 100 * place, "Mira", null))];
            kites.ShowRewardDialog();
        },
            "Number 2 of 30",
            "Everybody: LeaguesResultsDialog; Open: +8 gold, +13 sugar, LeaguesRewardDialog; Escape: +6 gold, +3 lives, +10 sugar, LeaguesRewardDialog"),
        new("gusts", 500, static () =>
        {
            var kites = LeaguesEventFeatureManager.Instance!;
            // Open doesn't touch the booster, so what an earlier press has bought is cleared here
            // before the sheet is shown again.
            kites.EventContext.ResetBoosterIdAndTimestamp();
            Dialogs.Open(new LeaguesGustsDialog(kites));
        },
            "for 1 h | 8 | for 1 h | 12 | for 1 h",
            "Buy: -8 gold, LeaguesGustsDialog; Buy: -12 gold, LeaguesGustsDialog; Close: RoomState"),
        new(
            "the squad's second place", 0,
            static () => Dialogs.Open(new SquadsWeeklyRaceRewardDialog(1, 1421, Gifts("Reward_Inv_Gold-10"), 3, Gifts("Reward_Inv_Gold-7"))),
            "Number 2 of 9 | You all gathered crowns: 1,421 | x10 | 40 | Level 3 | x7",
            "Take: RoomState; Escape: RoomState"),
        new("the squad's last place", 0, static () => Dialogs.Open(new SquadsWeeklyRaceRewardDialog(8, 1421, Gifts("Reward_Inv_Gold-10"), 3, [])),
            "You all gathered crowns: 1,421 | x10 | 3",
            "Take: RoomState; Escape: RoomState"),
        new(
            "a jelly", 0,
            static () => Dialogs.Open(
                new RorevUverRewardDialog(new([new("5", 3, 1, 700, "Mira", null, default)], 21400, 20000, 2, 100, 0), Gifts("Reward_Inv_Gold-15"))),
            "20,000 of 20,000 spoons | 2 | 700 | 100 cups for the squad | x15",
            "Take: RoomState; Escape: RoomState"),
        new("four kettles", 0, static () => Dialogs.Open(new CommunityEventEndDialog(4, "Mira", false, [], Gifts("Reward_Inv_Gold-18"))),
            "Jam for everybody! Kettles: 4 | x18",
            "Take: RoomState; Escape: RoomState"),
        new("a kettle that fills", 0, static () =>
        {
            CommunityEventManager.Instance!.EventContext.SeenPreLevelFTUE = true;
            Dialogs.Open(new CommunityEventMainDialog(
                new(2, "Ten spoons", 2880, 2880, 4000, 284_400, [], null, null, Gifts("Reward_Inv_Gold-37,Reward_Inv_Sugar-73"), Gifts("Reward_Inv_Gold-5"))));
        },
            "x37 | x73 | x5 | 3 d 6 h | 2,880 of 4,000 | +1 | +3 | +10 | Play 25",
            "Ask: CommunityEventMainDialog; Play: LevelNodesBarDialog; Close: RoomState; Help: CommunityEventMainDialog"),
        new(
            "a full kettle", 0,
            static () => Dialogs.Open(new CommunityEventMainDialog(new(2, "Ten spoons", 4000, 4000, 4000, 284_400, [], Gifts("Reward_Inv_Gold-3"), null, [], []))),
            "3 d 6 h | 4,000 of 4,000 | x3",
            "Take: RoomState; Escape: RoomState"),
        new(
            "a gift ahead", 0,
            static () => Dialogs.Open(new ProgressiveRewardUpcomingDialog(new(new() { defaultNumReward = 5 }, JXTime.CurrentServerTimeWithOffset + 7230, 28))),
            "2 h | 27 | Win level 27, and what is in the box is yours: 5 gold. | 25 | 26 | 27 | Play 25",
            "Play: LevelNodesBarDialog; Close: RoomState"),
        new("the stall", 0, static () =>
        {
            var stall = EventManager.GetEventManagerStatic<CandyShopEventManager>()!;
            stall.EventContext.MarkSeenDialogFtue();
            stall.ShowEventMainDialog();
        },
            "1 d 23 h | In your jar: 25 | 3 left | 10 | 30 | 2 left | 1 | 25 | 2 left | 1 | 20 | 1 left | 23 h | 60 min | 45 | 1 left | 1 | 1 | 60 | 1 left | 1 | 25 | 100 | Play 25",
            "Card_0: CandyShopNotEnoughCandyDialog; Card_1: +1 powerup_prelevel_plus3, CandyShopMainDialog; Card_2: CandyShopNotEnoughCandyDialog; Card_3: CandyShopNotEnoughCandyDialog; Card_4: CandyShopNotEnoughCandyDialog; Card_5: CandyShopNotEnoughCandyDialog; Play: LevelNodesBarDialog; Close: RoomState; Help: EventInfoDialog"),
        new("the wheel, with too few tickets", 0, static () => Hang("j;1_0;3_1;", 20, "").ShowEventMainDialog(),
            "300 | Prizes left: 3 | +10 | Play 25 | A turn costs 100. | 20 | 1 d 23 h | 300 | 5 | 60 min",
            "Clip: TestClipDialog; Play: LevelNodesBarDialog; Help: EventInfoDialog; Close: RoomState"),
        new("a prize from the wheel", 0, static () => Hang("j;2_1;", 0, "2_1").ShowEventMainDialog(),
            "x1",
            "Take: +1 powerup_shovel, RoomState; Escape: +1 powerup_shovel, RoomState"),
        new("the third morning", 0, static () => ShowDoorstep(2),
            "Day 1 | Day 2 | Day 3 | Day 4 | Day 5 | Day 6 | Day 7 | x60 | 1 h",
            "Open: +25 gold, DailyBonusV3_MainDialog; Close: RoomState; Help: DailyBonusV3_InfoDialog"),
        new("two missed mornings", 500, static () => ShowDoorstep(4),
            "Chest 4 comes in 11 h 29 min | Chest 3 was rained on. Shall we fetch it in? | Day 1 | Day 2 | Day 3 | Day 4 | Day 5 | Day 6 | Day 7 | 40",
            "Leave: DailyBonusV3_MainDialog; Revive: -15 gold, DailyBonusV3_MainDialog; Close: RoomState; Help: DailyBonusV3_InfoDialog"),
        new(
            "who is in the paper", 0,
            static () => Dialogs.Open(
                new DailyLevelNamesDialog(
                    [.. Enumerable.Range(0, 4).Select(static place => new BaseLeaderboardMember($"{place + 1}", place, 900 - 50 * place, "Mira", null))])),
            "900 | x25 | x1 | 850 | x15 | 800 | x15 | 4 | 750 | x8",
            "Who: JXGenericMultifunctionDialog; Who: JXGenericMultifunctionDialog; Who: JXGenericMultifunctionDialog; Who: JXGenericMultifunctionDialog; Close: RoomState"),
        new("out of breath at the fair", 500, static () =>
            {
                var fair = GoldenTicketManager.Instance!;
                fair.RushHelper.StartRushEvent(fair.ActiveTimeframe!, 1); // lives are sold for an evening that goes on
                // Lives are filled up first and then spent one at a time until none is left. The
                // loop ends only because each Spend lowers NumLives.
                fair.SetToMaxLives("");
                while (GoldenTicketManager.NumLives > 0) ((ILevelLives)fair).Spend("");
                Push<GetGoldenLivesState>();
            },
            "10",
            "Button: -10 gold, +5 golden_lives, RoomState; Close: RoomState"),
        new("out of breath on the hill", 500, static () => Push<GetAdventureEventLivesState>(),
            "A long rest for 6 gold, and all your lives for the way are back. | 6",
            "Button: +3 adventure_event_lives, -6 gold, RoomState; Close: RoomState"),
        new(
            "the garden pass", 0,
            static () => Dialogs.Open(new BattlePassPurchaseDialog(EventManager.GetEventManagerStatic<BattlePassEventManager>()!.EventContext)),
            "Gifts at once: 1 | +30",
            "Buy: TestShopDialog; Close: RoomState"),
        new("the recipe cools", 500, static () =>
        {
            // Nothing later in the run sets the levels back to 25. Sheets that expect "Play 25"
            // therefore have to stand above this one in the table.
            GameProgressManager.Instance!.DebugUnlockLevelsUpTo(61);
            var recipes = EndOfContentFeatureManager.Instance!;
            // 17,400 seconds are 4 h 50 min. The sheet is read a little after it has been opened,
            // hence "4 h 49 min".
            recipes.RestoreFromBlobData(
                new JsonMap
                {
                    ["HasSeenInfo"] = true,
                    ["RecipeProgressManager"] = new JsonMap { ["Cooldown_End_Date"] = JXTime.CurrentServerTimeWithOffset + 17_400 }
                });
            recipes.OpenMainDialog();
        },
            "4 h 49 min | 10",
            "WhatsOn: EventsDialog; Open: -10 gold, EocRecipeViewModel; Close: RoomState; Boxes: CollectionsMainViewModel"),
        new("the dumplings are half done", 0, static () => Cook(1, 2),
            "5 d 4 h | Levels to go: 2 | 3/3 | 2/4 | x1 | 1 h | x1 | x30 | Cook level 3",
            "Play: EOCPreLevelDialog; Close: RoomState; Help: EOCInfoDialog; Boxes: CollectionsMainViewModel"),
        new("the last course is done", 0, static () => Cook(2, 5),
            "5 d 4 h | 3/3 | 4/4 | 5/5 | x1 | x30",
            "Taste: EOCTierRewardDialog; Close: RoomState; Help: EOCInfoDialog; Boxes: CollectionsMainViewModel"),
        new("the last course is served", 0, static () =>
        {
            // Cook also opens the main sheet. The reward comes after it and lies on top, and Top
            // takes the last open dialog, so only the reward is read and pressed.
            Cook(2, 5);
            EndOfContentFeatureManager.Instance!.OpenTierReward();
        },
            "x1 | x30",
            "Take: +30 gold, +1 marzel_bar, CollectionsMainViewModel; Escape: +30 gold, +1 marzel_bar, CollectionsMainViewModel"),
        new("one more box", 0, static () =>
        {
            GameProgressManager.Instance!.DebugUnlockLevelsUpTo(61);
            var recipes = EndOfContentFeatureManager.Instance!;
            // With one box known, the notice of a further box lies over the recipe, and both ways
            // out lead back to EocRecipeViewModel. None of its texts has a digit, so the expected
            // text is empty.
            recipes.RestoreFromBlobData(new JsonMap { ["HasSeenInfo"] = true, ["CollectionBoxManager"] = new JsonMap { ["KnownBoxesQuantity"] = 1 } });
            recipes.OpenMainDialog();
        },
            "",
            "Button: EocRecipeViewModel; Close: EocRecipeViewModel"),
        new("the first orders", 0, static () =>
        {
            // An empty map starts the board afresh, since orders paid by an earlier press would
            // otherwise still count. Paying in stars doesn't lead to a second try: Press measures
            // only gold.
            OrderBoardProgressManager.Instance!.RestoreFromBlobData([]);
            OrderBoardProgressManager.Instance.ShowEventMainDialog("");
        },
            "+10 | 1 | +10 | 1 | +10 | 1 | 0 | 0/30",
            "Pay: -1 stars, OrderBoardMainDialog; Pay: -1 stars, OrderBoardMainDialog; Pay: -1 stars, OrderBoardMainDialog; Chest: OrderBoardMainDialog; Close: RoomState; Machines: OrderBoardMachinesDialog; Globe: GlobeDialog; Help: OrderBoardInfoDialog"),
        new("painting day", 0, static () =>
        {
            // The 9 stars in the expected text are the ones Open puts into the purse; after the
            // call for 8, one is left.
            StarSinkManager.Instance!.UpdateCurrentCohortAndScheduleMotd();
            StarSinkManager.Instance.Open();
        },
            "You have saved 9 stars. | For 8 of them, the Pipkins colour in all of this today: | 8",
            "Call: -8 stars, StarSinkRewardsDialog; Close: RoomState"),
    ];

    /// <summary>
    /// Looked up anew at each use, because a press may open or close sheets. It is null when none
    /// is open, and Place then names the game state instead.
    /// </summary>
    private static SceneObject? Top => JXUIManager.Instance!.GetOpenDialogs().LastOrDefault()?.Object;

    /// <summary>
    /// Buttons are known by their index here, so a sheet has to show the same ones in the same
    /// order each time it is opened. Without a sheet the list is empty, which is what Open waits
    /// on.
    /// </summary>
    private static List<Button> Buttons => Top.OrNull()?.AllBelow<Button>() ?? [];

    [Fact]
    public void ASheetSaysWhatItMeansAndDoesWhatItSays()
    {
        // Event times such as "1 d 23 h" depend on the date. With a fixed clock they come out the
        // same on whatever day the test runs.
        WallClock.Provider = new FixedTime { Now = new(2026, 5, 7, 12, 0, 0, TimeSpan.Zero) };
        GoHome(6, SocketManager.SOCKET_ZONE_1);
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(25);
        // An introduction that came up by itself would be the topmost sheet, and would be read and
        // pressed in place of the one meant.
        PrelevelPowerupManager.Instance!.RestoreFromBlobData(new JsonMap { ["HasSeenFtue"] = true, ["HasSeenIntroDialog"] = true });
        Until(static () => GlobalHelper.IsOnline);
        EventSteps.Begin([.. JXProtoDatabase.GetDataByType<ProtoEventInstance>(false)!.Keys]);
        // Managers without a state are passed over. The events have to be begun before this, as
        // the actions in the table take event managers and their contexts for granted.
        foreach (var kind in EventManager.Instance!.GetAllEventManagers()) kind.GetState()?.StartEventIfEligible();
        // Machine 1 is the one named by the sheet with the three bags.
        SugarMachineManager.Instance!.UnlockSugarMachine(1);
        Host.Run(300); // whoever invites him has done so

        // Collected instead of asserted one by one, so that a single run shows each sheet that
        // differs.
        List<string> faults = [];
        foreach (var sheet in _sheets)
        {
            Open(sheet, sheet.Gold);
            // The parts are evaluated from left to right, and Escape has to be last: it may close
            // the sheet, and then there would be neither texts to read nor buttons to count.
            var (says, does, count, left) = (Words(), new List<string>(), Buttons.Count, PressEscape());
            for (var i = 0; i < count; i++)
            {
                // Opened afresh for each button, since the press before may have closed the sheet,
                // spent gold or changed the stock.
                Open(sheet, sheet.Gold);
                // The name is taken before the press, because afterwards the same index may belong
                // to another sheet or to nothing.
                var name = Buttons[i].Object.Name;
                var price = Press(i, out var effect);
                does.Add($"{name}: {effect}");
                if (price == 0) continue;
                // A button that cost 6 gold is tried again with 5. The effect must then be the
                // shop's name alone; any change in what is owned would stand in front of it and
                // count as a fault.
                Open(sheet, price - 1);
                Press(i, out effect);
                if (effect != nameof(IAPStoreViewModel)) faults.Add($"{sheet.When} without enough gold leads: {effect}");
            }

            // Escape is listed only when no button called Close has exactly the same outcome. For
            // the kites it is listed, as it brings gold, lives and sugar of its own.
            if (!does.Contains($"Close: {left}")) does.Add($"Escape: {left}");
            var leads = string.Join("; ", does);
            // Faults quote the actual string in the form used in the table, so the two can be
            // compared directly.
            if (says != sheet.Says) faults.Add($"{sheet.When} says: {says}");
            if (leads != sheet.Leads) faults.Add($"{sheet.When} leads: {leads}");
        }

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
    }

    /// <summary>At home, with so much gold; whatever another button has changed is as it was.</summary>
    private static void Open(Sheet sheet, int gold)
    {
        // Comes first, since a sheet left over from the last press would still have buttons, and
        // the wait below would end before the new sheet is there.
        CloseSheets();
        // Adjust is given the difference, not the target: with 494 gold left of 500 it gets +6.
        // This works in both directions, also down to one coin less than a price.
        foreach (var (thing, count) in (ReadOnlySpan<(string, int)>)[
            ("gold", gold), ("sugar", 3), (GameProtoDatabase.GetSoftCostCurrencyName(), 9), ("golden_lives", 0), ("adventure_event_lives", 2)])
            JXInventoryManager.Instance!.Adjust(JXInventoryManager.CurrencyInventoryName, thing, count - InventoryHelper.Currency!.GetCount(thing), "test");
        // Powerups won or bought by earlier presses go, so that the sheet for an empty stock finds
        // it empty.
        JXInventoryManager.Instance!.ResetInventory("powerups");
        MarzelBarManager.Instance!.RestoreFromBlobData(new JsonMap { ["marzelbars"] = new JsonList() });
        // Has to be set before the sheet opens, because it may show or refill the lives. From 2, a
        // refill to 5 is counted as "+3 lives".
        GameLivesManager.Instance!.GetCurrentDeviceLives().LivesCount = 2;
        sheet.Open();
        // If no button ever appears, the name of the sheet says what was being waited for.
        Until(static () => Buttons.Count > 0, what: sheet.When);
        Host.Run(90);
    }

    /// <summary>How much gold it has cost, and what has come of it.</summary>
    private static int Press(int button, out string effect)
    {
        var before = Owned();
        Click(Buttons[button].Object);
        effect = Watch(before);
        // From 500 to 494 gives a price of 6. Where gold is won, the difference is negative and
        // becomes 0, so the button counts as free and isn't tried again.
        return Math.Max(0, before["gold"] - InventoryHelper.GetHardCurrencyOwned());
    }

    private static string PressEscape()
    {
        var before = Owned();
        // Key down and key up are both reported before Watch lets the game run on.
        Input.Report(new(InputEventKind.KeyDown, Key: Key.Escape));
        Input.Report(new(InputEventKind.KeyUp, Key: Key.Escape));
        return Watch(before);
    }

    private static string Watch(Dictionary<string, int> before)
    {
        // Time for the press to take full effect; counting earlier could miss a reward or name a
        // sheet that is about to close.
        Host.Run(300);
        // Changes come first and the place last, as in "-6 gold, +3 lives, LiveFillConfirmDialog".
        // Without changes only the place is left.
        return string.Join(", ", [.. Changes(before), Place()]);
    }

    /// <summary>Whatever has a number; without the purse over the sheet, and without seconds, which go on.</summary>
    private static string Words() => string.Join(" | ", Top!.AllBelow<Label>().Where(static label => !label.Object.GetAbove<CurrencyWidget>().Exists())
        .Select(static label => Seconds().Replace(label.Text, "")).Where(static text => text.Any(char.IsDigit)));

    /// <summary>
    /// Instances carry "(Clone)" in their names, which is cut off so that the table can use the
    /// plain name. Without an open sheet the type of the current state is given, such as RoomState.
    /// </summary>
    private static string Place() =>
        (Top.OrNull()?.Name ?? JXGameStateManager.Instance!.CurrentState!.GetType().Name).Replace("(Clone)", "", StringComparison.Ordinal);

    private static Dictionary<string, int> Owned()
    {
        // Lives are kept outside the two inventories, so they are added under a key of their own.
        Dictionary<string, int> owned = new() { ["lives"] = GameLivesManager.Instance!.GetLivesCount() };
        foreach (var inventory in (string[])["currency", "powerups"])
            foreach (var item in JXInventoryManager.Instance!.GetAllItems(inventory)) owned[item] = JXInventoryManager.Instance.GetCount(inventory, item);
        return owned;
    }

    /// <summary>
    /// Something not owned before counts from zero, so a first shovel gives "+1 powerup_shovel".
    /// Sorting by name keeps the string the same whatever order the inventories list their items
    /// in.
    /// </summary>
    private static IEnumerable<string> Changes(Dictionary<string, int> before) =>
        from item in Owned()
        let change = item.Value - before.GetValueOrDefault(item.Key)
        where change != 0
        orderby item.Key
        select $"{change:+0;-0} {item.Key}";

    /// <summary>So many levels have been won for that course.</summary>
    private static void Cook(int course, int levels)
    {
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(61);
        var recipes = EndOfContentFeatureManager.Instance!;
        // Courses count from zero: Cook(1, 2) shows the first as 3/3 and the second as 2/4, with
        // level 3 to cook next. Levels_Shown equals Level_In_Tier, so no progress is left that
        // hasn't been shown.
        recipes.RestoreFromBlobData(
            new JsonMap
            {
                ["HasSeenInfo"] = true,
                ["RecipeProgressManager"] = new JsonMap { ["Current_Tier"] = course, ["Level_In_Tier"] = levels, ["Levels_Shown"] = levels }
            });
        recipes.OpenMainDialog();
    }

    /// <summary>What is left on the wheel at the fair, the player's tickets, and what the last turn has won.</summary>
    private static SpinTheWheelEventManager Hang(string prizes, int tickets, string owed)
    {
        var kind = EventManager.GetEventManagerStatic<SpinTheWheelEventManager>()!;
        // The saved id is that of the running event, so the restored state belongs to it. The
        // caller opens the sheet on the returned manager; with a prize still owed, that is the
        // prize's sheet and not the wheel.
        kind.EventContext.RestoreFromBlobData(new JsonMap
        {
            ["id"] = kind.EventContext.CurrentEventId,
            ["REWARDS"] = prizes,
            ["ENERGY_GUM_WALLET_COUNT"] = tickets,
            ["SEEN_DIALOG_FTUE"] = true,
            ["UNACKNOWLEDGED_REWARD"] = owed,
        });
        return kind;
    }

    /// <summary>Two chests have been opened, and so many mornings of the run have been.</summary>
    private static void ShowDoorstep(int day)
    {
        // With day 2 the third chest can be opened at once; with day 4 it has been missed, and the
        // sheet offers to bring it back for gold.
        var doorstep = DailyBonusManagerV3.Instance!;
        // 45,000 seconds are 12 h 30 min, so the player is that far into the current day of the
        // run. 11 h 30 min remain until the next chest, which reads "11 h 29 min" a moment later.
        var begun = JXTime.CurrentServerTimeWithOffset - day * JXTime.SECONDS_IN_A_DAY - 45_000;
        doorstep.RestoreFromBlobData(new JsonMap { ["HasSeenMOTD"] = true, ["PrdStrtTm"] = begun, ["LastClaimDate"] = begun, ["LastStreakIncreaseDate"] = 1 });
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("dailybonusv3_w2e_probability")!.stringValue = "0"; // chance offers a clip, too
        Dialogs.Open(new DailyBonusV3_MainDialog(doorstep));
    }

    /// <summary>
    /// A list names each reward with its amount after the dash, separated by commas:
    /// "Reward_Inv_Gold-37,Reward_Inv_Sugar-73" is shown as x37 and x73.
    /// </summary>
    private static List<GameReward> Gifts(string list) => GameRewardManager.ParseRewards(list);

    /// <summary>
    /// The state is added as a component to the manager's own object and handed to the manager
    /// after that. Without a prepare action, one that does nothing is passed.
    /// </summary>
    private static void Push<T>(Action<T>? prepare = null)
        where T : JXGameState, new() => JXGameStateManager.Instance!.PushGameState(JXGameStateManager.Instance.Object.Add(prepare ?? (static _ => { })));

    /// <summary>
    /// Takes the space in front along, so "10 min 28 s" becomes "10 min". The word boundary after
    /// the s leaves "saved 9 stars" as it is.
    /// </summary>
    [GeneratedRegex(@" \d+ s\b")]
    private static partial Regex Seconds();

    /// <param name="Says">Its texts that have a number.</param>
    /// <param name="Leads">For each button what it changes, and where one is then.</param>
    private sealed record Sheet(string When, int Gold, Action Open, string Says, string Leads);
}

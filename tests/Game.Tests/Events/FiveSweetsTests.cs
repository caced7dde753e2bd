using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

/// <summary>Five sweets at the fair, in the whole game.</summary>
public class FiveSweetsTests() : EventTest(new(2026, 5, 18, 10, 0, 0, TimeSpan.Zero))
{
    private const float SomeGold = .3f;
    private const float Pikko = .99f;

    private static TestYourLuckEventManager Kind => EventManager.GetEventManagerStatic<TestYourLuckEventManager>()!;
    private static TestYourLuckContext Luck => Kind.EventContext;
    private static int OnTray => Luck.RewardsInSlots.Sum(static reward => reward.RewardId == GameReward.REWARD_INV_GOLD ? reward.Quantity : 0);

    protected override EventTypeManager Event => Kind;

    /// <summary>Wherever the game is killed: what was found lies on the tray, what was kept is the player's once, and thirty rows end it all.</summary>
    [Fact]
    public void WhatIsKeptIsHisOnce()
    {
        Join();
        var gold = Gold;
        for (var row = 1; row <= 30; row++)
        {
            var (tray, before) = (OnTray, Gold);
            Luck.Chance = static () => SomeGold;
            var found = Luck.Unwrap();
            Assert.Equal((TestYourLuckRoundResult.Reward2, row switch { 5 => 0, 15 => 1, 20 => 2, 30 => 3, _ => -1 }), (found.Result, found.Milestone));
            if (row == 30) break;
            Kill();
            Assert.Equal((row, tray + found.Reward!.Quantity), (Luck.CurrentStreak, OnTray));
            Assert.Equal(before + row switch { 5 => 5, 15 => 15, 20 => 25, _ => 0 }, Gold);
        }

        Kill();
        Assert.Equal(gold + 5 + 15 + 25 + 100 + 6 * (1 + 2 + 3 + 4 + 5), Gold);
        // The next table isn't laid yet.
        Assert.Equal((0, 0, TestYourLuckRoundResult.Error), (Luck.CurrentStreak, Luck.RewardsInSlots.Count, Luck.Unwrap().Result));
        Clock.Now = Clock.Now.AddHours(8);
        Kill();
        Assert.NotEqual(TestYourLuckRoundResult.Error, Luck.Unwrap().Result);
    }

    /// <summary>The first time Pikko goes for nothing, then for coins; whoever lets him loses the tray and gets a little something.</summary>
    [Fact]
    public void PikkoTakesTheTrayOrCoins()
    {
        Join();
        Draw(SomeGold, Pikko);
        Kill();
        Assert.True(Luck.BombEncountered);
        Assert.Equal(TestYourLuckRoundResult.Error, Luck.Unwrap().Result);
        Luck.KeepAll();
        Assert.Equal(1, OnTray);

        var gold = Gold;
        Assert.True(Luck.Continue());
        Draw(Pikko);
        Assert.Equal((4, gold), (Luck.CostToContinue, Gold));
        Assert.True(Luck.Continue());
        Kill();
        Assert.False(Luck.Continue()); // he is gone, and takes nothing more
        Assert.Equal((gold - 4, 1, false), (Gold, OnTray, Luck.BombEncountered));

        Draw(Pikko);
        Luck.GiveUp();
        Assert.Equal("Reward_Activate_UnlimitedLife", Assert.Single(Luck.PendingRewards).RewardId);
        Kill();
        Assert.Equal((gold - 4, 0, 0, 28800), (Gold, OnTray, Luck.PendingRewards.Count, Luck.CooldownTimeLeft));
        Assert.True(GameLivesManager.Instance!.InfiniteLivesActive());
        Assert.Contains("tyl_cooldown_end_ln", GoAway());

        Assert.True(Luck.BuythroughCooldown());
        Kill();
        Assert.Equal((gold - 4 - 8, 0), (Gold, Luck.CooldownTimeLeft));
    }

    [Fact]
    public void WhoReadsHowItGoesIsCounted()
    {
        Join();
        List<string?> counted = [];
        GameNotifications.OnStatTracking += (_, kingdom, phylum, _, _, _, _, _) =>
        {
            if (kingdom == "testyourluck") counted.Add(phylum);
        };
        Kind.OpenFromHome();
        Await(static () => World.Get<TestYourLuckMainDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        World.Get<TestYourLuckMainDialog>()!.Object.Find("Help")!.Get<Button>()!.Click();
        Await(static () => World.Get<EventInfoDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Host.Run(60);
        JXHardware.Singleton.RespondToBackButton();
        Await(() => counted.Count > 2);
        Assert.Equal(["hud_click", "info", "info_close"], counted);
    }

    /// <summary>The event ends in the middle of a row, while the game runs or is closed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatLiesOnTheTrayAtTheEndIsHis(bool isClosed)
    {
        Join();
        Draw(SomeGold, SomeGold, Pikko);
        var gold = Gold;
        Clock.Now = Clock.Now.AddDays(12); // too late to be told of it
        if (isClosed) Start("one");
        Await(static () => Kind.GetStateName() == "GiftEvent_NotStartedState");
        Assert.Equal((gold + 2, 0), (Gold, OnTray));
    }

    /// <summary>Also when he is looking at it: the page leaves that to the words at home.</summary>
    [Fact]
    public void WhatTheEndLeavesIsTold()
    {
        Join();
        Draw(SomeGold);
        Kind.ShowEventMainDialog();
        Clock.Now = DateTimeOffset.FromUnixTimeSeconds(Luck.EndTimestamp + 60);
        Await(static () => Kind.GetState() is GiftEvent_EndState && !World.Get<TestYourLuckMainDialog>().Exists());
        Assert.Single(Luck.PendingRewards);
    }

    [Fact]
    public void NobodyWaitsLongerForAClockThatWasSetBack()
    {
        Join();
        Clock.Now = Clock.Now.AddDays(1);
        Kill();
        Draw(SomeGold);
        Luck.KeepAll();
        Assert.Equal(28800, Luck.CooldownTimeLeft);
        Clock.Now = Clock.Now.AddDays(-1);
        Kill();
        Assert.Equal(28800, Luck.CooldownTimeLeft);
        Clock.Now = Clock.Now.AddHours(8);
        Kill();
        Assert.Equal(0, Luck.CooldownTimeLeft);
    }

    [Theory]
    [InlineData("5,15,20,30", 5)]
    [InlineData("2,4,6,8", 2)]
    [InlineData("2,4,4,8", 5)]
    [InlineData("2,4,6", 5)]
    [InlineData("", 5)]
    public void MilestonesRise(string setting, int first)
    {
        Join();
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("test_your_luck_milestone_streak_values")!.stringValue = setting;
        Assert.Equal(first, TestYourLuckContext.MilestoneStreakValues[0]);
    }

    /// <summary>A quarter of the bar leads to each gift, however many rows it is.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, .25f)]
    [InlineData(10, .375f)]
    [InlineData(18, .65f)]
    [InlineData(30, 1)]
    public void TheBarLeadsFromGiftToGift(int rows, float fill) => Assert.Equal(fill, RowsMeter.FillOf(rows, [5, 15, 20, 30]), .001f);

    /// <summary>The tray has six places, so whatever a row holds must find one; and Pikko sits in one of five, as the player is told.</summary>
    [Fact]
    public void AllRowsHoldTheSameThings()
    {
        Join();
        foreach (var tuning in JXProtoDatabase.GetDataByType<ProtoTestYourLuckTuningData>(false)!.Values)
        {
            Assert.Equal(30, tuning.tuning!.Length);
            Assert.All(tuning.tuning, static row => Assert.Equal(6, row.rewardInfo!.Length));
            Assert.All(tuning.tuning, static row =>
                Assert.Equal(
                    1 - 1f / SweetsBelt.Count,
                    row.reward1Prob + row.reward2Prob + row.reward3Prob + row.reward4Prob + row.reward5Prob + row.reward6Prob, .001f));
            Assert.Equal(6, tuning.tuning.SelectMany(static row => row.rewardInfo!).Select(static reward => reward.Key).Distinct().Count());
        }
    }

    private static void Draw(params float[] chances)
    {
        foreach (var chance in chances)
        {
            Luck.Chance = () => chance;
            Assert.NotEqual(TestYourLuckRoundResult.Error, Luck.Unwrap().Result);
        }
    }
}

/// <summary>The page itself, played with the keyboard and the mouse.</summary>
public class FiveSweetsPageTests : HomeTest
{
    /// <summary>From a sweet to the next row, from Pikko home, and after the wait to a new table.</summary>
    [Fact]
    public void ThereIsAlwaysAWayOn()
    {
        GoHome(12, SocketManager.SOCKET_ZONE_1);
        EventSteps.Begin(["TestYourLuck001"]);
        var kind = EventManager.GetEventManagerStatic<TestYourLuckEventManager>()!;
        var luck = kind.EventContext;
        kind.GetState()!.StartEventIfEligible();
        Assert.True(kind.ShowEventMainDialog());
        for (var row = 1; row <= 5; row++)
        {
            Unwrap(.3f);
            if (row == 1)
                ClickWhenThere("Read"); // the lesson of the first one

            Assert.Equal(row, luck.CurrentStreak);
        }

        ClickWhenThere("Take"); // something extra
        Unwrap(.99f);
        ClickWhenThere("Swap");
        Unwrap(.99f);
        ClickWhenThere("Let");
        ClickWhenThere("Let");
        ClickWhenThere("Take");
        ClickWhenThere("Now");
        Unwrap(.3f);
        ClickWhenThere("Keep");
        ClickWhenThere("Stop");
        Until(static () => Find("Now") != null);
        Assert.Empty(luck.PendingRewards);

        void Unwrap(float chance)
        {
            luck.Chance = () => chance;
            Until(static () => World.Get<TestYourLuckMainDialog>()?.Object.Find("Card2")?.GetBelow<Label>() != null && Find("Shut") != null);
            Click("Shut");
            Host.Run(10);
        }
    }

    private static void ClickWhenThere(string button)
    {
        Until(() => Find(button) != null);
        Host.Run(5);
        Click(button);
        Host.Run(5);
    }
}

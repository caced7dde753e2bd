using MarzelMatch.Subscription;
using MarzelMatch.Subscription.VM;
using Stage;
using Xunit;

namespace Tests;

public class RewardTests : SavedGameTest
{
    private static GameRewardManager Rewards => GameRewardManager.Instance!;

    public RewardTests() => Start();

    [Fact]
    public void ARewardIsGivenClampedAndRemembered()
    {
        var gold = GameReward.Create(GameReward.REWARD_INV_GOLD, 8, SourceType.Event)!;
        gold.MaximumGrant = 5;
        Assert.True(Rewards.GrantRewardImmediate(gold));
        Assert.Equal((55, "5"), (InventoryHelper.GetHardCurrencyOwned(), gold.AmountOrDuration));
        Save();
        Start();
        Assert.Equal("Reward_Inv_Gold_5", Rewards.GetLatestReward()!.ToString());
        Assert.Equal((55, SourceType.Event), (InventoryHelper.GetHardCurrencyOwned(), Rewards.GetLatestReward()!.Source));
        Assert.Null(GameReward.Create("Reward_Nothing", 1));
    }

    [Fact]
    public void WhatWaitsIsGivenOnce()
    {
        Rewards.AddPendingReward(GameReward.REWARD_INV_GOLD, "10", SourceType.Event);
        Rewards.AddPendingReward(GameReward.REWARD_UNLIMITED_LIVES, "30", SourceType.Event);
        Save();
        Start();
        var given = 0;
        GameRewardManager.onRewardGranted += _ => given++;
        Rewards.GrantPendingRewards(SourceType.Event);
        Assert.Equal((2, 60), (given, InventoryHelper.GetHardCurrencyOwned()));
        Assert.InRange(GameLivesManager.Instance!.GetUnlimitedLifeTimeRemaining(), 1700, 1800); // counts the machine's seconds
        Start();
        Assert.Equal((60, false), (InventoryHelper.GetHardCurrencyOwned(), Rewards.HasAnyPendingRewards()));
    }

    /// <summary>The game may end behind any save: none holds a part of a present, or one that is still offered.</summary>
    [Theory]
    [InlineData("the end of a room")]
    [InlineData("the letter of the day")]
    [InlineData("a member's lives")]
    public void APresentStandsInOneSave(string present)
    {
        Start(() => File.WriteAllText(
            Path.Combine(Folder, "experiments.txt"),
            "message: on | enabled = 1 | start = 1000 | end = 9000000000 | type = rewardMOTD | reward = Reward_Inv_Axe-2 | text = hello"));
        TickUntil(static () => MOTDManager.Instance!.Reward != null);
        var member = SubscriptionManager.Instance!;
        member.RestoreFromBlobData(new JsonMap { ["sub"] = true, ["ed"] = JXTime.CurrentUnix() + 1000, ["sd"] = member.SubsDate });
        PendingZoneRewards.Instance!.SetRewards(SocketManager.GetZone(4));
        HashSet<string> saved = [];
        JXEngineNotifications.EntityWillSave += _ => saved.Add(
            $"{PendingZoneRewards.Instance.Rewards != null} {MOTDManager.Instance!.IsModelEligible()} {member.InfiniteLifeReward} "
                + $"{GamePowerupManager.Instance!.GetPowerupWalletCount()} {GameLivesManager.Instance!.InfiniteLivesActive()}");
        switch (present)
        {
            case "the end of a room": PendingZoneRewards.Instance.GrantRewards(); break;
            case "the letter of the day": MOTDManager.Instance!.GrantReward(); break;
            default: new SceneObject("Member").Add<Subscription_MainDialogViewModel>().ActivateInfiniteLife(); break;
        }

        Assert.Single(saved);
    }

    [Fact]
    public void MinutesOfAMachineAreCountedLikeAllThatIsGiven()
    {
        List<string> counted = [];
        GameNotifications.OnStatTracking += (counter, _, _, what, _, _, _, value) => counted.Add($"{counter} {what} {value}");
        Assert.True(Rewards.GrantRewardImmediate(GameReward.Create(GameReward.REWARD_SUGAR_MACHINE + "_1", 30, SourceType.Event)));
        Assert.Contains("game_grant sugar_machine_1 1800", counted);
    }

    [Fact]
    public void AnErrandPaysInGoldAndTools()
    {
        var (gold, shovels) = (InventoryHelper.GetHardCurrencyOwned(), GamePowerupManager.Instance!.GetPowerupCount("powerup_shovel"));
        World.Get<QuestRewardManager>()!
            .OnGrantRewards(
                JXQuestManager.Instance!.GetAllQuests()[0],
                [new(ProtoQuestRewardType.Currency, "gold", 5), new(ProtoQuestRewardType.Powerup, "powerup_shovel", 2)]);
        Assert.Equal((gold + 5, shovels + 2), (InventoryHelper.GetHardCurrencyOwned(), GamePowerupManager.Instance.GetPowerupCount("powerup_shovel")));
    }

    [Fact]
    public void ASheetBesideAThingHasTheFrameForItsRewards()
    {
        var sheet = new SceneObject("Sheet").Add<GenericRewardToolTip>(static sheet =>
        {
            sheet.rewardsGrid = sheet.Object.AddChild("Rewards").Add<Grid>();
            sheet.bgs = [sheet.Object.AddChild("One"), sheet.Object.AddChild("Two")];
        });
        foreach (var amounts in (int[][])[[5, 6, 7], [8]])
        {
            sheet.Init([.. amounts.Select(static amount => GameReward.Create(GameReward.REWARD_INV_GOLD, amount)!)], new("Anchor"), 50, false);
            Tick();
            Assert.Equal((amounts.Length, 50, amounts.Length == 1), (sheet.rewardsGrid!.Object.Children.Count, sheet.Object.Position.X, sheet.bgs[0].IsActive));
            Assert.NotEqual(sheet.bgs[0].IsActive, sheet.bgs[1].IsActive);
        }
    }

    [Fact]
    public void AWinBeforeTheLastOneWasPaidTakesNothingAway()
    {
        var wins = PendingLevelRewards.Instance!;
        wins.SetRewards("1", true);
        wins.SetRewards("2", true);
        Assert.Equal(1, InventoryHelper.Currency!.GetCount("stars"));
        wins.GrantRewards();
        Assert.Equal(2, InventoryHelper.Currency.GetCount("stars"));
    }

    [Fact]
    public void AZoneFinishedBeforeTheLastOneWasPaidTakesNothingAway()
    {
        var zones = PendingZoneRewards.Instance!;
        foreach (var amount in (int[])[5, 7]) zones.SetRewards(new ProtoSocketZone { RewardInfo = [KeyValuePair.Create("gold", amount)] });
        Assert.Equal(55, InventoryHelper.GetHardCurrencyOwned());
        zones.GrantRewards();
        Assert.Equal(62, InventoryHelper.GetHardCurrencyOwned());
    }

    /// <summary>The exact name goes before one that only holds it.</summary>
    [Theory]
    [InlineData("Reward_Inv_Gold-50,Reward_Inv_Sugar", "Reward_Inv_Gold_50 Reward_Inv_Sugar_1")]
    [InlineData("Inv_Sugar-x", "Reward_Inv_Sugar_0")]
    [InlineData("Sugar-5", "Reward_Inv_Sugar_5")] // no minutes of a machine
    [InlineData("Nothing-3,,", "")]
    [InlineData(null, "")]
    public void AListOfRewardsIsRead(string? list, string expected)
    {
        JXProtoDatabase.instance!.datas!.Remove("Reward_Inv_Gold", out var gold);
        JXProtoDatabase.instance.datas["Reward_Inv_GoldenTicket"] = new ProtoGameReward { id = "Reward_Inv_GoldenTicket" };
        JXProtoDatabase.instance.datas["Reward_Inv_Gold"] = gold!;
        Assert.Equal(expected, string.Join(' ', GameRewardManager.ParseRewards(list)));
    }

    [Fact]
    public void AllRollsOfATableTogetherKeepItsRates()
    {
        JXProtoDatabase.instance!.datas!["chest"] = new ProtoLootTable
        {
            id = "chest",
            drops =
            [
                new() { currencyItem = "gold", amount = 1, dropRate = 0.25f },
                new() { currencyItem = "leaf", dropRate = 0.2f, xorGroup = "garden" },
                new() { currencyItem = "rose", dropRate = 0.3f, xorGroup = "garden" },
                new() { currencyItem = "tulip", dropRate = 0.5f, xorGroup = "garden" },
            ],
        };
        var table = new LootTable((ProtoLootTable)JXProtoDatabase.instance.datas["chest"]);
        table.GenerateQueue(7, 0);
        var counts = new Dictionary<string, int>();
        for (var roll = 0; roll < LootTable.SlotsPerQueue; roll++)
        {
            string[] expected = [.. table.PeekRandomRoll().SelectMany(hits => hits).Select(drop => drop.currencyItem!)];
            string[] drops = [.. table.DequeueRandomRoll().SelectMany(hits => hits).Select(drop => drop.currencyItem!)];
            Assert.Equal(expected, drops);
            Assert.Single(drops, drop => drop != "gold");
            foreach (var drop in drops) counts[drop] = counts.GetValueOrDefault(drop) + 1;
        }

        Assert.InRange(counts["gold"], 249, 251);
        Assert.InRange(counts["rose"], 298, 302);
        Assert.Equal((9, 0), (table.RandomSeed, table.UseCount));
    }
}

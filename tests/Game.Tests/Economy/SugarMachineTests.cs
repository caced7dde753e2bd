using CoreRack;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The machines at home: paid with sugar, they send something sweet into the levels.</summary>
public class SugarMachineTests : GameTest
{
    private static SugarMachineManager Machines => SugarMachineManager.Instance!;

    public SugarMachineTests() => StartGame();

    [Fact]
    public void APaidMachineGivesToEachLevelUntilItsTimeIsOver()
    {
        var level = GameSession.CreateRackDefFromLevel(DevLoadingManager.GetLevelFromName("31")!, "");
        Assert.Null(Machines.GetLevelLoadBoosts(level));
        Machines.UnlockSugarMachine(1);
        Assert.Empty(Machines.GetLevelLoadBoosts(level)!);
        Give("sugar", 14);
        Assert.Equal((false, false, 1), (Machines.HaveEnoughSugarToStartAMachine, Machines.StartMachine(1, false), Machines.GetCostToBuyMissingSugar(1)));
        Assert.Equal((0L, 14), (Machines.GetTimeLeftForAnyProduction(), Machines.NumSugar)); // what can't be paid doesn't run
        Give("sugar", 3);
        Assert.True(Machines.StartMachine(1, false));
        Assert.Equal((2, "smGiantBomb"), (Machines.NumSugar, Machines.GetLevelLoadBoosts(level)!.Single().ProtoId));
        Assert.Empty(Machines.GetLevelLoadBoosts(GameSession.CreateRackDefFromLevel(DevLoadingManager.GetLevelFromName("1")!, ""))!); // no place for it
        for (var number = 21; number <= 60; number++) // from the first sugar on
            Assert.Single(Machines.GetLevelLoadBoosts(GameSession.CreateRackDefFromLevel(DevLoadingManager.GetLevelFromName($"{number}")!, ""))!);

        var saved = (JsonMap)Json.Deserialize(Json.Serialize(Machines.GetBlobDataToSave()))!;
        Machines.ToggleSugarMachine(1);
        Machines.ResetProductionForSugarMachine();
        Assert.Equal((0L, false), (Machines.GetTimeLeftForAnyProduction(), Machines.IsAnySugarMachineUnlocked));
        Machines.RestoreFromBlobData(saved);
        Assert.InRange(Machines.GetTimeLeftForAnyProduction(), 3590, 3600);
        OrvaneUtil.CurrentTimeOffset += 3601;
        Assert.Equal((0L, ""), (Machines.GetTimeLeftForAnyProduction(), Machines.GetActiveMachineName(false)));
    }

    /// <summary>It costs no sugar, and what comes while it runs makes it run longer.</summary>
    [Fact]
    public void MinutesOfAMachineCanBeWon()
    {
        Machines.UnlockSugarMachine(1);
        for (var minutes = 30; minutes <= 60; minutes += 30)
        {
            GameRewardManager.Give(GameRewardManager.ParseRewards("Reward_Activate_SugarMachine_2-30"));
            Assert.InRange(Machines.GetTimeLeftToFinishProductionForId(1), minutes * 60 - 10, minutes * 60);
        }

        Assert.Equal(0, Machines.NumSugar);
    }

    /// <summary>While the game runs, and between two starts of it.</summary>
    [Theory]
    [InlineData(-5, false)]
    [InlineData(5, false)]
    [InlineData(-5, true)]
    [InlineData(5, true)]
    public void WhoPutsHisClockRightKeepsWhatRuns(int years, bool isStartedAnew)
    {
        Machines.UnlockSugarMachine(1);
        Give("sugar", 17);
        Assert.True(Machines.StartMachine(1, false));
        var saved = (JsonMap)Json.Deserialize(Json.Serialize(Machines.GetBlobDataToSave()))!;
        OrvaneUtil.CurrentTimeOffset += years * 365 * 24 * 3600;
        if (isStartedAnew) Machines.RestoreFromBlobData(saved);
        Assert.InRange(Machines.GetTimeLeftToFinishProductionForId(1), 3590, 3600);
        OrvaneUtil.CurrentTimeOffset += 3601;
        Assert.Equal(0, Machines.GetTimeLeftToFinishProductionForId(1));
    }

    [Theory]
    [InlineData(5, 0, true, 10)]
    [InlineData(4, 0, false, 5)] // not enough gold: nothing changes hands
    [InlineData(5, 5, false, 10)] // the sugar has come while the price was shown
    public void MissingSugarCostsGold(int gold, int moreSugar, bool isBought, int sugar)
    {
        var currency = GameProtoDatabase.GetHardCostCurrencyName();
        JXInventoryManager.Instance!.Remove("currency", currency, InventoryHelper.GetHardCurrencyOwned(), "");
        Give(currency, gold);
        Give("sugar", 5);
        var price = Machines.GetCostToBuyMissingSugar(0);
        Give("sugar", moreSugar);
        Assert.Equal(isBought, Machines.BuyMissingSugar(price, 0));
        Assert.Equal((isBought ? 0 : gold, sugar), (InventoryHelper.GetHardCurrencyOwned(), Machines.NumSugar));
    }

    private static void Give(string item, int count) => JXInventoryManager.Instance!.Add("currency", item, count, "");
}

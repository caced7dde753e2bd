using System.Numerics;
using Stage;
using Xunit;

namespace Tests;

public class PickupTests : SavedGameTest
{
    private readonly DooberParams _way;

    public PickupTests()
    {
        Start();
        Templates.Add("Pickup", static root => root.Add<PictureWidget>());
        var screen = JXUIManager.Instance!.Object;
        _way = screen.AddChild("Way").Add<DooberParams>();
        (_way.PrefabPath, _way.Position, _way.DelayBetweenSpawns) = ("Pickup", new Curve((0, 0), (.2f, 1)), .1f);
        (_way.StartTarget, _way.EndTarget) = (screen, screen.AddChild("End", static end => end.LocalPosition = new Vector3(100, 0, 0)));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(2.5f, 3)]
    public void AShareOfAPickupIsAWholeOne(float amount, int expected)
    {
        var arrived = 0;
        _way.NumDoobersToSpawn = amount;
        JXUIManager.Instance!.StartRoutine(JXDoober.SpawnDoobers(_way, reachTargetCallback: () => arrived++));
        Tick(90);
        Assert.Equal(expected, arrived);
        Assert.Empty(World.All<JXDoober>());
    }

    [Fact]
    public void ARewardThatFliesInPiecesIsGivenOnce()
    {
        _way.NumDoobersToSpawn = 4;
        var reward = new JXDoober.DooberInfo(GameProtoDatabase.GetHardCostCurrencyName(), 30, "test") { DooberParams = _way };
        JXUIManager.Instance!.StartRoutine(JXDoober.SpawnDoobers([reward]));
        Tick(3);
        Assert.Equal((50, 30), (InventoryHelper.GetHardCurrencyOwned(), JXInventoryManager.Instance!.GetCount("doobers", reward.Item)));
        Tick(120);
        Assert.Equal((80, 0), (InventoryHelper.GetHardCurrencyOwned(), JXInventoryManager.Instance.GetCount("doobers", reward.Item)));
    }

    /// <summary>Also when the game ends while one is in the air.</summary>
    [Fact]
    public void BarsComeIntoTheirWalletAndStayThere()
    {
        Fly(2);
        Tick(60);
        Assert.Equal(2, MarzelBarManager.Instance!.NumMarzelBars);
        Fly(3);
        Tick(3);
        Save();
        Start();
        Assert.Equal(5, MarzelBarManager.Instance!.NumMarzelBars);
        MarzelBarManager.Instance.AwardMarzelBar(20, SourceType.SugarMachine);
        Assert.Equal(10, MarzelBarManager.Instance.NumMarzelBars);
        MarzelBarManager.Instance.AwardMarzelBar(1, SourceType.IAP);
        Assert.Equal(11, MarzelBarManager.Instance.NumMarzelBars);

        void Fly(int bars) => JXUIManager.Instance!.StartRoutine(JXDoober.SpawnDoobers([new("marzel_bar", bars, "test") { DooberParams = _way }]));
    }

    [Fact]
    public void NoMoreIsGivenThanThereIs()
    {
        var reward = new JXDoober.DooberInfo(GameProtoDatabase.GetHardCostCurrencyName(), 30, "test");
        reward.GrantPartialReward(20);
        reward.GrantPartialReward(20);
        reward.GrantReward();
        Assert.Equal(80, InventoryHelper.GetHardCurrencyOwned());
    }

    [Fact]
    public void ASpiralGrowsOutwards()
    {
        (_way.NumDoobersToSpawn, _way.SpawnPattern, _way.SpawnParam1) = (4, DooberSpawnPattern.Spiral, 10);
        (_way.Position, _way.KillDoober) = (new Curve((0, 1)), false); // they stay where they begin
        JXUIManager.Instance!.StartRoutine(JXDoober.SpawnDoobers(_way));
        Tick(30);
        var distances = World.All<JXDoober>().OrderBy(static pickup => pickup.Index).Select(static pickup => MathF.Round(pickup.Object.LocalPosition.Length()));
        Assert.Equal([0, 10, 20, 30], distances);
    }
}

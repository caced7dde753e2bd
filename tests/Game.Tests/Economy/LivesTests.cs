using Orvane.Core.Util;
using Stage;
using Xunit;

namespace Tests;

public class LivesTests : SavedGameTest
{
    private static readonly DateTimeOffset Noon = new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero);

    private TimeSpan _uptime = TimeSpan.FromHours(3);
    private DateTimeOffset _wall = Noon;

    private static GameLivesManager Lives => GameLivesManager.Instance!;

    public LivesTests() => Start(SetClocks);

    [Fact]
    public void LivesComeBackOneByOneAndWhileTheGameIsClosed()
    {
        Spend(3);
        Wait(19);
        Assert.Equal((2, 60), (Lives.GetLivesCount(), Lives.GetTimeUntilNextLife()));
        Wait(1);
        Assert.Equal(3, Lives.GetLivesCount());
        Save();
        Pass(25);
        Start(SetClocks);
        Tick();
        Assert.Equal((4, 15 * 60), (Lives.GetLivesCount(), Lives.GetTimeUntilNextLife()));
    }

    [Fact]
    public void TheHeartsOnTheDisplayFollowAtOnce()
    {
        var hearts = LivesWidget.Layout().Build(UiRoot.Create().Object).Get<LivesWidget>()!;
        Tick();
        Assert.Equal(("5", "Full"), (hearts.LivesCountLabel!.Text, hearts.TimerLabel!.Text));
        Spend(1);
        Assert.Equal(("4", "20 min 00 s"), (hearts.LivesCountLabel.Text, hearts.TimerLabel.Text));
    }

    /// <summary>Neither forwards nor backwards, neither in the game nor while it is closed.</summary>
    [Theory]
    [InlineData(600, false)]
    [InlineData(-600, false)]
    [InlineData(600, true)]
    [InlineData(-600, true)]
    public void WhoSetsTheClockWinsAndLosesNothing(int minutes, bool isClosed)
    {
        Spend(3);
        Wait(10);
        if (isClosed) Save();
        _wall = _wall.AddMinutes(minutes);
        if (isClosed) Start(SetClocks);
        Wait(5);
        Assert.Equal((2, 5 * 60), (Lives.GetLivesCount(), Lives.GetTimeUntilNextLife()));
    }

    [Theory]
    [InlineData(6000)]
    [InlineData(-6000)]
    public void ToolsComeBackByTheSameClock(int minutes)
    {
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("powerup_regen")!.stringValue = "1";
        var tools = GamePowerupManager.Instance!;
        var shovel = tools.GetPowerupDef("powerup_shovel")!;
        (shovel.autoRefill, shovel.refillSeconds) = (true, 3600);
        tools.SetFreePowerup("powerup_shovel", 1);
        tools.SetFreePowerup("powerup_shovel", 0);
        _wall = _wall.AddMinutes(minutes);
        Wait(59);
        Tick(90); // they are looked after once a second
        Assert.Equal((0, 60), (tools.GetPowerupCount("powerup_shovel"), tools.GetRefillTimeRemaining("powerup_shovel")));
        Wait(1);
        Tick(90);
        Assert.Equal(1, tools.GetPowerupCount("powerup_shovel"));
    }

    [Fact]
    public void WhereOnlyTheClockOnTheWallCanBeAskedNoLifeIsFurtherAwayThanOne()
    {
        Uptime.Source = () => null;
        Spend(1);
        _wall = _wall.AddDays(-3);
        Wait(0);
        Assert.Equal(20 * 60, Lives.GetTimeUntilNextLife());
    }

    [Theory]
    [InlineData(5, 10, false)]
    [InlineData(3, 6, false)]
    [InlineData(1, 2, false)]
    [InlineData(5, 10, true)]
    public void AllLivesAtOnceHaveTheirPrice(int spent, int price, bool isPoor)
    {
        Spend(spent);
        if (isPoor) InventoryHelper.Currency!.Remove("gold", 45);
        var gold = InventoryHelper.GetHardCurrencyOwned();
        Assert.Equal(price, Lives.GetCostToFillLives());
        Assert.Equal(!isPoor, Lives.FillLives(true, "purchase"));
        Assert.Equal(isPoor ? (5 - spent, gold) : (5, gold - price), (Lives.GetLivesCount(), InventoryHelper.GetHardCurrencyOwned()));
        Assert.Equal(!isPoor, PlayerPurchaseTracker.Instance!.HasPurchasedLife);
    }

    [Fact]
    public void NoLifeIsFreeAndNobodyHasMoreThanFive()
    {
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>(GameLivesManager.LivesPriceSetting)!.stringValue = "2";
        Spend(1);
        Assert.Equal(1, Lives.GetCostToFillLives());
        Lives.AddLives(3);
        Assert.Equal((5, 0), (Lives.GetLivesCount(), Lives.GetCostToFillLives()));
    }

    [Fact]
    public void AttemptsAreFreeForAWhile()
    {
        Spend(2);
        Lives.ActivateInfiniteLives(2, false, false, "");
        Lives.ActivateInfiniteLives(1, false, false, "");
        Spend(3);
        Assert.Equal((5, 3 * 3600), (Lives.GetLivesCount(), Lives.GetUnlimitedLifeTimeRemaining()));
        Wait(180);
        Spend(1);
        Assert.Equal(4, Lives.GetLivesCount());
    }

    [Fact]
    public void AnotherMachineHasLivesOfItsOwn()
    {
        Spend(4);
        Save();
        File.Delete(Path.Combine(Folder, "device"));
        Start(SetClocks);
        Assert.Equal(5, Lives.GetLivesCount());
    }

    private static void Spend(int count)
    {
        for (var i = 0; i < count; i++) Lives.LoseLife();
    }

    private void Pass(int minutes) => (_wall, _uptime) = (_wall.AddMinutes(minutes), _uptime + TimeSpan.FromMinutes(minutes));

    private void Wait(int minutes)
    {
        Pass(minutes);
        Tick();
    }

    private void SetClocks()
    {
        WallClock.Provider = new Clock(() => _wall);
        Uptime.Source = () => _uptime;
    }

    private sealed class Clock(Func<DateTimeOffset> now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now();
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    }
}

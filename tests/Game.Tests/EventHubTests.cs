using Stage.Tests;
using Xunit;

namespace Tests;

public class EventHubTests : StageTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void HandlersRunInTheirOrderAlsoWhenOneFails()
    {
        void Hear() => _heard.Add("loaded");
        JXEngineNotifications.GameDidLoad += Hear;
        JXEngineNotifications.GameDidLoad += Hear;
        JXEngineNotifications.GameDidLoad -= Hear;
        JXEngineNotifications.GameDidLoad += () => throw new InvalidOperationException("stuck");
        JXEngineNotifications.GameDidLoad += Hear;
        JXEngineNotifications.RaiseGameDidLoad();
        Assert.Equal(["loaded", "loaded"], _heard);
        Assert.Matches("^EventHubTests.* failed when it heard of GameDidLoad: .*stuck", Assert.Single(TakeErrors()));
        JXEngineNotifications.ClearGameDidLoad();
        JXEngineNotifications.RaiseGameDidLoad();
        Assert.Equal(2, _heard.Count);
    }

    [Fact]
    public void AReloadIsHeardOnce()
    {
        JXEngineNotifications.GameReload += () => _heard.Add("first");
        JXEngineNotifications.GameReload += () => _heard.Add("second");
        JXEngineNotifications.RaiseGameReload();
        JXEngineNotifications.RaiseGameReload();
        Assert.Equal(["first", "second"], _heard);
    }

    [Fact]
    public void SomeEventsCountAHandlerOnceAndMayChangeWhileTheyRun()
    {
        void Hear(string inventory, string item, int amount, int delta, string reason)
        {
            _heard.Add($"{inventory} {item} {amount} {delta} {reason}");
            JXEngineNotifications.ResourceChanged -= Hear;
        }
        JXEngineNotifications.ResourceChanged += Hear;
        JXEngineNotifications.ResourceChanged += Hear;
        JXEngineNotifications.RaiseResourceChanged("currency", "stars", 5, 2, "gift");
        JXEngineNotifications.RaiseResourceChanged("currency", "stars", 6, 1, "");
        Assert.Equal(["currency stars 5 2 gift"], _heard);

        GameNotifications.LevelUnlocked += _heard.Add;
        GameNotifications.LevelUnlocked += _heard.Add;
        GameNotifications.RaiseLevelUnlocked("2");
        GameNotifications.LevelUnlocked -= _heard.Add;
        GameNotifications.RaiseLevelUnlocked("3");
        Assert.Equal("2", Assert.Single(_heard[1..]));
    }

    [Fact]
    public void WhoWaitsForTheRoomMayLeaveAtOnce()
    {
        void Hear(object? sender, EventArgs arguments)
        {
            _heard.Add("stands");
            GameNotifications.OnRoomScenesLoadComplete.Subscribers -= Hear;
        }
        GameNotifications.OnRoomScenesLoadComplete.Subscribers += Hear;
        GameNotifications.RaiseRoomScenesLoadComplete();
        GameNotifications.RaiseRoomScenesLoadComplete();
        Assert.Equal(["stands"], _heard);
    }

    [Fact]
    public void APowerupWithoutANameWasNotUsed()
    {
        GameNotifications.PowerupUsed += _heard.Add;
        foreach (var id in new[] { null, "", "powerup_shovel" }) GameNotifications.RaisePowerupUsed(id);
        Assert.Equal(["powerup_shovel"], _heard);
    }

    [Fact]
    public void LayoutsHearOfANewWindowSizeThoughTheyComeAndGo()
    {
        UIGameNotifications.OrientationChangedListeners.Add(new Layout(_heard));
        UIGameNotifications.RaiseOrientationChanged();
        UIGameNotifications.RaiseOrientationChanged();
        Assert.Equal(["laid out"], _heard);
    }

    [Fact]
    public void RaisingAllocatesNothing()
    {
        for (var i = 0; i < 10; i++) JXEngineNotifications.Audio += (_, _, _, _, _) => { };
        JXEngineNotifications.RaiseAudio("warm");
        var before = GC.GetAllocatedBytesForCurrentThread();
        JXEngineNotifications.RaiseAudio("Pop", fadeTime: 1);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private sealed class Layout(List<string> heard) : IOrientationChanged
    {
        public void OnOrientationChanged()
        {
            heard.Add("laid out");
            UIGameNotifications.OrientationChangedListeners.Remove(this);
        }
    }
}

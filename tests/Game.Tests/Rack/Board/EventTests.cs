using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

public class EventTests : StageTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void AnAttemptIsAnnouncedInTwoRounds()
    {
        RackNotifications.Shown.PostLevelAttemptEnded += end => _heard.Add("post " + end.Level);
        RackNotifications.Shown.LevelAttemptEnded += end => _heard.Add("first " + end.Level);
        RackNotifications.Shown.RaiseLevelAttemptEnded(new("12", true, 0, true, 3));
        Assert.Equal(["first 12", "post 12"], _heard);
    }

    [Fact]
    public void AnAnimationHandlerIsCalledOnceHoweverOftenItSubscribed()
    {
        void Hear(string handle, string name) => _heard.Add(name);
        RackNotifications.Shown.TriggerAnim += Hear;
        RackNotifications.Shown.TriggerAnim += Hear;
        RackNotifications.Shown.RaiseTriggerAnim("camera", "start");
        RackNotifications.Shown.TriggerAnim -= Hear;
        RackNotifications.Shown.RaiseTriggerAnim("camera", "start");
        Assert.Single(_heard);
    }

    [Fact]
    public void SimulatedBoardsAreSilent()
    {
        JXEngineNotifications.Audio += (sound, _, _, _, fade) => _heard.Add($"{sound} {fade}");
        RackNotifications.Shown.OnRackAudio += (kind, _) => _heard.Add(kind.ToString());
        RackNotifications.Shown.RaiseAudio("Pop", fadeTime: 0.5f);
        TesselSimulator.IsSimulating = true;
        RackNotifications.Shown.RaiseAudio("Pop");
        RackNotifications.Shown.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PotBreak);
        Assert.Equal(["Pop 0.5"], _heard);
    }

    [Fact]
    public void APowerUpWithoutANameHasNoInventory()
    {
        RackNotifications.Shown.PowerupInventoryChanged += _heard.Add;
        RackNotifications.Shown.RaisePowerupInventoryChanged(null);
        RackNotifications.Shown.RaisePowerupInventoryChanged("");
        RackNotifications.Shown.RaisePowerupInventoryChanged("shovel");
        Assert.Equal(["shovel"], _heard);
    }

    [Fact]
    public void TheGameIsBusyWhileAnythingHoldsIt()
    {
        GameBusyLockManager.Lock(GameBusyLockManager.LockType.Shuffling);
        GameBusyLockManager.Lock(GameBusyLockManager.LockType.Shuffling);
        BusyLocks.Shown.Lock(GameBusyLockManager.CountLockType.Dialog);
        BusyLocks.Shown.Lock(GameBusyLockManager.CountLockType.Dialog);
        GameBusyLockManager.Unlock(GameBusyLockManager.LockType.Shuffling);
        BusyLocks.Shown.Unlock(GameBusyLockManager.CountLockType.Dialog);
        Assert.True(GameBusyLockManager.isLocked);
        BusyLocks.Shown.Unlock(GameBusyLockManager.CountLockType.Dialog);
        BusyLocks.Shown.Unlock(GameBusyLockManager.CountLockType.Dialog);
        Assert.False(GameBusyLockManager.isLocked);
    }
}

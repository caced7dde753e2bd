using System.Collections;
using CoreRack;
using CoreRack.Tests;
using Stage;
using Xunit;

public class LockupTests : BoardTest
{
    private readonly Rack _rack;

    public LockupTests()
    {
        _rack = BareBoard();
        GameSession.Rack = _rack;
        _rack.ActionManager = _rack.Object.AddChild("Actions").Add<RackActionManager>();
        TestData.Fill(TestData.Setting("performance_manager_lockup_duration", "2"), TestData.Setting("performance_manager_lockup_ignored_duration", "5"),
            TestData.Setting("performance_manager_lockup_hero_duration", "7"), TestData.Setting("performance_manager_force_complete_ignored_enabled", "1"),
            TestData.Setting("performance_manager_force_complete_hero_enabled", "1"));
    }

    [Theory]
    [InlineData(false, false, 2)]
    [InlineData(true, false, 6)] // at the end of the first window beyond its limit
    [InlineData(false, true, 8)]
    public void AnActionThatNeverEndsIsEnded(bool isLong, bool isFinale, int seconds)
    {
        Tick(); // the board's clock knows the length of its steps
        _rack.HeroModeActive = isFinale;
        var manager = new SceneObject("Managers").Add<PerformanceManager>();
        RackAction stuck = isLong ? _rack.ActionManager.QueueAction<LongDrop>(null)! : _rack.ActionManager.QueueAction<Stuck>(null)!;
        var steps = 0;
        for (; _rack.ActionManager.IsActionActive(stuck) && steps < 1000; steps++) manager.TrackActionManagerLockup(_rack.ActionManager.activeActions.Count);
        Assert.InRange(steps, seconds * 60, seconds * 60 + 5);
    }

    private sealed class Stuck : RackAction
    {
        protected override IEnumerator DoAction()
        {
            while (true) yield return null;
        }
    }

    private sealed class LongDrop : RackActionDrop
    {
        protected override IEnumerator DoAction()
        {
            while (true) yield return null;
        }
    }
}

using System.Collections;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class ClockTests : BoardTest
{
    private sealed class Worker : RackBehaviour
    {
        public readonly List<string> Log = [];

        public IEnumerator Wait(string name, Func<object?> wait, int times = 1)
        {
            for (var i = 0; i < times; i++)
            {
                yield return wait();
                Log.Add($"{name}{Time.frameCount}");
            }
        }

        public object Seconds(float seconds) => new WaitForSeconds(seconds);
        public object While(Func<bool> condition) => new WaitWhile(condition);
    }

    private readonly Worker _worker;

    public ClockTests() => _worker = new SceneObject("Worker").Add<Worker>();

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.25, 1)]
    [InlineData(0.3, 2)]
    [InlineData(1, 4)]
    public void SecondsAreWholeSteps(float seconds, int steps)
    {
        _worker.StartRoutine(_worker.Wait("", () => _worker.Seconds(seconds)));
        Step(steps - 1);
        Assert.Empty(_worker.Log);
        Step();
        Assert.Single(_worker.Log);
    }

    [Fact]
    public void EachStepGoesOnInOneOrder()
    {
        var isWaiting = true;
        _worker.StartRoutine(_worker.Wait("next", () => null, 2));
        _worker.StartRoutine(_worker.Wait("frames", () => RackRoutines.DoWaitForFrames(-3), 2));
        _worker.StartRoutine(_worker.Wait("while", () => _worker.While(() => isWaiting)));
        Step();
        isWaiting = false;
        Step();
        Assert.Equal(["frames0", "next0", "while1", "frames1", "next1"], _worker.Log);
        Assert.False(RackRoutines.HasActiveItems());
    }

    [Fact]
    public void ARoutineWaitsForAnotherAndItsErrorsStopOnlyThemselves()
    {
        IEnumerator Outer()
        {
            yield return _worker.Wait("inner", () => null);
            _worker.Log.Add("outer");
            throw new InvalidOperationException("expected");
        }

        _worker.StartRoutine(Outer());
        _worker.StartRoutine(_worker.Wait("other", () => null, 2));
        Step(2);
        Assert.Equal(["inner0", "outer", "other0", "other1"], _worker.Log);
        Assert.Contains("expected", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void WhatAComponentStartedEndsWithIt()
    {
        _worker.StartUpdateRoutine(() => _worker.Log.Add("every"), 1);
        _worker.StartUpdateRoutine(() => _worker.Log.Add("third"), 3);
        Step(3);
        Assert.Equal("every every every third", string.Join(' ', _worker.Log.Order()));
        _worker.DestroyNow();
        Step(3);
        Assert.Equal(4, _worker.Log.Count);
    }

    [Fact]
    public void StoppingFollowsWhatIsStartedMeanwhileButNotForEver()
    {
        var started = 0;
        void Start()
        {
            started++;
            _worker.StartRoutine(_worker.Wait("", () => null))!.OnFinished(_ => Start());
        }

        Start();
        _worker.StopAllRoutines();
        Assert.Equal(6, started);
    }

    [Fact]
    public void AHandleHoldsOneRoutine()
    {
        var handle = new RackRoutineHandle();
        handle.Start(_worker.Wait("first", () => null), _worker);
        handle.Start(_worker.Wait("second", () => null), _worker);
        Step();
        Assert.Equal(["second0"], _worker.Log);
        Assert.True(handle.Running);
        handle.Stop();
        Assert.False(handle.Running);
    }

    [Fact]
    public void SimulatedTimeIsCaughtUpInLongSteps()
    {
        TesselSimulator.IsSimulating = true;
        StageClock.Step = 5;
        Tick();
        Assert.Equal((8, 2f), (RackTime.frameCount, RackTime.time));
    }

    [Fact]
    public void ASimulationCanBeginInARunningGame()
    {
        Tick(600);
        var before = RackTime.frameCount;
        TesselSimulator.IsSimulating = true;
        Tick(60);
        Assert.InRange(RackTime.frameCount - before, 59, 61);
    }

    [Fact]
    public void ARestingStepAllocatesNothing()
    {
        _worker.StartUpdateRoutine(() => { }, 1);
        Step(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(1000);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}

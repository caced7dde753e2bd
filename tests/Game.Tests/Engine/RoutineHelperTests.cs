using System.Collections;
using Stage;
using Stage.Tests;
using Xunit;

public class RoutineHelperTests : StageTest
{
    private readonly List<string> _log = [];

    [Fact]
    public void WhatIsPostedWhileDispatchingWaitsForTheNextTime()
    {
        var context = new JXSynchronizationContext();
        context.Post(_ => { _log.Add("a"); context.Post(_ => _log.Add("c"), null); throw new IOException(); }, null);
        context.Post(_ => _log.Add("b"), null);
        Assert.Throws<IOException>(context.DispatchPendingActions);
        context.DispatchPendingActions();
        Assert.Equal(["a", "b", "c"], _log);
    }

    [Fact]
    public void JobsComeHomeInTheirOrderAndAFailureStaysAlone()
    {
        var manager = new SceneObject("Jobs").Add<JobManager>();
        foreach (var name in (string[])["1", "broken", "2", "3"]) manager.QueueJob(new Work(name, _log));
        for (var i = 0; i < 1000 && _log.Count < 3; i++)
        {
            Tick();
            Thread.Sleep(1);
        }

        Assert.Equal(["1", "2", "3"], _log);
        Assert.Single(TakeErrors());
        manager.EnableThreading = false;
        manager.QueueJob(new Work("4", _log));
        Assert.Equal("4", _log[^1]);
    }

    [Fact]
    public void AHostStepsRoutinesWithoutAComponent()
    {
        var host = new JXResumableRoutineHost();
        host.StartRoutine(Outer(host));
        Tick();
        for (var i = 0; i < 3; i++) host.Update();
        Assert.Equal(["begin", "inner", "end"], _log);
    }

    [Fact]
    public void ANewRoutineTakesTheOldOnesPlace()
    {
        var host = new SceneObject("Host").Add<JXTime>();
        var handle = new RoutineHandle();
        handle.Start(LogEachFrame("old"), host);
        handle.Start(LogEachFrame("new"), host);
        Tick();
        Assert.Equal(["old", "new", "new"], _log);
        handle.Stop();
        Tick();
        Assert.Equal((3, null), (_log.Count, handle.Handle));
        TakeErrors();
    }

    private IEnumerator Outer(JXResumableRoutineHost host)
    {
        _log.Add("begin");
        yield return Inner();
        yield return host.WaitForSeconds(0.02f); // two frames of a sixtieth
        _log.Add("end");
    }

    private IEnumerator Inner()
    {
        _log.Add("inner");
        yield break;
    }

    private IEnumerator LogEachFrame(string name)
    {
        while (true)
        {
            _log.Add(name);
            yield return null;
        }
    }

    private sealed class Work(string name, List<string> log) : Job
    {
        public override void RunOnSeparateThread()
        {
            if (name == "broken") throw new IOException(name);
        }

        public override void RunOnMainThread() => log.Add(name);
    }
}

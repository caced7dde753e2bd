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
}

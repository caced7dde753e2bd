using System.Collections;
using Stage;
using Stage.Tests;
using Xunit;

public class StartupTests : StageTest
{
    private static List<string> _log = [];

    [Fact]
    public void EachStepWaitsForTheClassesItNames()
    {
        Add<Late>();
        Add<Early>();
        Add<Alone>();
        Tick(3);
        Assert.True(JXStartupManager.Finished);
        // What is ready first comes first, whatever was added first.
        Assert.Equal(["Early", "Alone", "Late"], _log);
        Assert.Equal("Finished", JXStartupManager.GetStatusString());
    }

    [Fact]
    public void AStepThatWaitsHoldsBackTheEnd()
    {
        var ended = 0;
        var progress = new List<int>();
        JXStartupManager.LoadingScreenProgressFunc = (_, _, replacements) => progress.Add((int)replacements[1]!);
        Add<Slow>();
        Add<Alone>();
        JXStartupManager.CallWhenComplete(() => ended++);
        Tick(3);
        Assert.Equal("Running: StartupTests+Slow.Step NoFailedInitializers ", JXStartupManager.GetStatusString());
        Assert.Equal(["Alone"], _log); // needs nobody, so nobody holds it up
        Tick(4);
        Assert.Equal((true, 1), (JXStartupManager.Finished, ended));
        Assert.Equal([0, 25, 50, 100], progress);
        JXStartupManager.CallWhenComplete(() => ended++);
        Assert.Equal(2, ended);
    }

    [Fact]
    public void WhoWaitsForAManagerHearsWhenAllItsStepsAreDone()
    {
        JXEngineNotifications.HookupManagerDidLoadAction<Slow>(() => _log.Add("first"));
        JXEngineNotifications.HookupManagerDidLoadAction<Slow>(() => throw new IOException("its own fault"));
        Add<Slow>();
        Tick(4);
        Assert.Empty(_log);
        Tick(4);
        Assert.Equal(["first"], _log);
        Assert.True(JXStartupManager.Finished);
        Assert.Single(TakeErrors());
    }

    [Theory]
    [InlineData(typeof(Lonely), "StartupTests+Lonely.Step waits for StartupTests+Early, which has no start-up step")]
    [InlineData(typeof(Ring), "These wait for each other: StartupTests+Ring.Step, StartupTests+Ring")]
    [InlineData(typeof(Broken), "StartupTests+Broken.Step failed: no disk")]
    public void WhatKeepsTheGameFromStartingIsNamed(Type manager, string reason)
    {
        var heard = "";
        JXStartupManager.Failed += text => heard = text;
        new SceneObject("Manager").Add(manager);
        Tick(5);
        Assert.Equal(reason, heard);
        Assert.False(JXStartupManager.Finished);
        Assert.Single(TakeErrors());
    }

    private static void Add<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();

    private abstract class Manager : Component
    {
        protected IEnumerator Log()
        {
            _log.Add(GetType().Name);
            yield break;
        }
    }

    private class Early : Manager
    {
        protected override void OnCreated() => JXStartupManager.AddInitializer(Step);
        private IEnumerator Step() => Log();
    }

    private class Alone : Manager
    {
        protected override void OnCreated() => JXStartupManager.AddInitializer(Step);
        private IEnumerator Step() => Log();
    }

    private class Late : Manager
    {
        protected override void OnCreated() => JXStartupManager.AddInitializer(Step, typeof(Early));
        private IEnumerator Step() => Log();
    }

    private class Slow : Manager
    {
        protected override void OnCreated() => JXStartupManager.AddInitializer(Step);

        private IEnumerator Step()
        {
            for (var i = 0; i < 3; i++) yield return null;
        }
    }

    private class Lonely : Manager
    {
        protected override void OnCreated() => JXStartupManager.AddInitializer(Step, typeof(Early));
        private IEnumerator Step() => Log();
    }

    private class Ring : Manager
    {
        protected override void OnCreated() => JXStartupManager.AddInitializer(Step, typeof(Ring));
        private IEnumerator Step() => Log();
    }

    private class Broken : Manager
    {
        protected override void OnCreated() => JXStartupManager.AddInitializer(Step);

        private IEnumerator Step()
        {
            yield return null;
            yield return Inner();
        }

        private static IEnumerator Inner()
        {
            yield return null;
            throw new IOException("no disk");
        }
    }
}

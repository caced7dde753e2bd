using System.Collections;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class ActionManagerTests : BoardTest
{
    private static List<string> _log = [];

    private class Job : RackAction
    {
        public string Name = "";
        public override void InitParams(object?[] args) => Name = (string)args[0]!;
        public override bool CanBeExecuted() => Name != "idle";
        public void Finish() => OnActionComplete();

        public override void DoActionSetup()
        {
            FailAt("setup");
            base.DoActionSetup();
        }

        public override bool WatchesOthers => true;

        public override void OnNotifyActionBegin(RackAction action) => FailAt("watching");

        public override void OnActionComplete()
        {
            FailAt("end");
            base.OnActionComplete();
        }

        public override void OnNotifyActionComplete(RackAction action)
        {
            if (action != this) _log.Add($"{Name} hears {((Job)action).Name}");
        }

        protected override IEnumerator DoAction()
        {
            _log.Add(Name);
            FailAt("first step");
            if (Name == "end") OnActionComplete();
            if (Name != "later") yield break;
            yield return null;
            FailAt("later");
        }

        private void FailAt(string place)
        {
            if (Name == place) throw new InvalidOperationException("expected");
        }
    }

    private sealed class OtherJob : Job;

    private readonly RackActionManager _manager;

    public ActionManagerTests()
    {
        var rack = BareBoard();
        rack.ActionManager = _manager = rack.Object.AddChild("Actions").Add<RackActionManager>();
        Tick();
    }

    [Fact]
    public void WhatBlocksHoldsUpAllThatComesAfterIt()
    {
        var first = _manager.QueueBlockingAction<Job>(null, "B1")!;
        var small = _manager.QueueAction<Job>(null, "N1")!;
        var second = _manager.QueueBlockingAction<Job>(null, "B2")!;
        _manager.QueueAction<Job>(null, "N2");
        Assert.Equal(["B1"], _log);
        first.Finish();
        Assert.Equal(["B1", "N1", "B2"], _log);
        small.Finish();
        second.Finish();
        Assert.Equal(["B1", "N1", "B2", "B2 hears N1", "N2"], _log);
    }

    [Fact]
    public void AnActionWithNothingToDoIsOverAtOnce()
    {
        var idle = _manager.QueueAction<Job>(null, "idle")!;
        Assert.True(idle.WasDestroyed);
        Assert.True(_manager.HasNoActions());
        Assert.Empty(_log);
    }

    [Theory]
    [InlineData("setup")]
    [InlineData("first step")]
    [InlineData("later")]
    [InlineData("end")]
    public void WhereverAnActionFailsItEndsAndTheOthersGoOn(string place)
    {
        var broken = _manager.QueueBlockingAction<Job>(null, place)!;
        var next = _manager.QueueAction<Job>(null, "next");
        Tick(2);
        Assert.Equal("next", _log[^1]);
        Assert.True(broken.WasDestroyed);
        Assert.Equal([next!], _manager.activeActions);
        Assert.All(TakeErrors(), static error => Assert.Contains("expected", error));
    }

    [Fact]
    public void WhoFailsToWatchStopsNobody()
    {
        _manager.QueueAction<Job>(null, "watching");
        _manager.QueueAction<Job>(null, "next");
        Assert.Equal(["watching", "next"], _log);
        Assert.Contains("expected", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void ChildrenMoveUpWhenTheirParentEnds()
    {
        var top = _manager.QueueAction<OtherJob>(null, "top")!;
        var middle = _manager.QueueAction<Job>(top, "middle")!;
        var low = _manager.QueueAction<Job>(middle, "low")!;
        Assert.Equal((1, 2), (_manager.GetCountActiveActions<OtherJob>(), _manager.GetCountActiveActions<Job>()));
        middle.Finish();
        Assert.Equal(top, low.ParentAction);
        Assert.Equal([low], top.ChildActions);
        Assert.True(top.IsActionAnAncestor(low));
        Assert.Equal(top, RackActionManager.GetParentOfType<OtherJob>(low));
        Assert.Null(RackActionManager.GetParentOfType<Job>(low)); // a derived class doesn't count
    }

    [Fact]
    public void NothingStartsAnyMoreWhenTheBonusIsSkipped()
    {
        _manager.QueueAction<Job>(null, "running");
        RackNotifications.Shown.RaiseSkipHeroMode();
        Assert.Null(_manager.QueueAction<Job>(null, "late"));
        Assert.Empty(_manager.activeActions);
    }
}

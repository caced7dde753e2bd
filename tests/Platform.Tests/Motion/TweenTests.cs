using System.Collections;
using System.Numerics;
using Xunit;

namespace Stage.Tests;

public class TweenTests : StageTest
{
    private readonly SceneObject _thing;
    private readonly List<string> _diary = [];

    public TweenTests() => _thing = new("thing");

    private float X => MathF.Round(_thing.LocalPosition.X, 3);

    [Fact]
    public void ASequencePlaysItsPartsInTheirOrder()
    {
        var other = new SceneObject("other");
        var sequence = new Sequence();
        sequence.Append(_thing.MoveTo(new Vector3(6, 0, 0), .1f).With(Ease.Linear).Then(() => _diary.Add("moved")));
        sequence.Join(other.ScaleTo(3, .05f).With(Ease.Linear));
        sequence.Rest(.05f).Call(() => _diary.Add("called"));
        sequence.Append(_thing.MoveTo(new Vector3(0, 0, 0), .1f).With(Ease.Linear));
        sequence.Then(() => _diary.Add("over"));
        Tick(3);
        Assert.Equal((3, 3), (X, other.LocalScale.X));
        Tick(3);
        Assert.Equal((6, "moved"), (X, string.Join(' ', _diary)));
        Tick(3);
        Assert.Equal((6, "moved called"), (X, string.Join(' ', _diary)));
        Tick(3);
        Assert.Equal(3, X);
        Tick(3);
        Assert.Equal((0, "moved called over", true, 0), (X, string.Join(' ', _diary), sequence.IsDone, Tweens.Count));
    }

    [Fact]
    public void WhatRepeatsStartsAgainOrComesBack()
    {
        _thing.MoveTo(new Vector3(6, 0, 0), .1f).With(Ease.Linear).Repeat(3, toAndFro: true);
        var turned = new SceneObject("turned");
        var calls = 0;
        new Sequence().Append(turned.MoveTo(new Vector3(6, 0, 0), .1f).With(Ease.Linear)).Call(() => calls++).Repeat();
        Tick(9);
        Assert.Equal((3, 3), (X, MathF.Round(turned.LocalPosition.X, 3)));
        Tick(30);
        Assert.Equal((6, 6), (X, calls));
    }

    [Fact]
    public void APathLeadsThroughItsPointsAtOneSpeed()
    {
        _thing.MoveAlong([new(3, 0, 0), new(12, 0, 0)], .2f).With(Ease.Linear);
        Tick(3);
        Assert.Equal(3, X, .01f);
        Tick(3);
        Assert.Equal(6, X, .01f);
        Tick(6);
        Assert.Equal(12, X);
        var curve = new SmoothPath([new(0, 0, 0), new(1, 1, 0), new(2, 0, 0)]);
        Assert.Equal(1, curve.At(.5f).Y, .01f);
        Assert.True(curve.At(.25f).Y > .52f); // it bends
    }

    [Fact]
    public void WhoReplacesAnotherMovesAlone()
    {
        var old = _thing.MoveTo(new Vector3(60, 0, 0), 1);
        var scaling = _thing.ScaleTo(2, 1);
        _thing.MoveTo(new Vector3(-6, 0, 0), .1f).Alone();
        Tick(6);
        Assert.Equal((-6, true, false), (X, old.IsDone, scaling.IsDone));
        scaling.Stop(atEnd: true);
        Assert.Equal(2, _thing.LocalScale.X);
    }

    [Fact]
    public void ItEndsSilentlyWithItsTargetAndHoldsUpNobody()
    {
        _thing.MoveTo(new Vector3(6, 0, 0), .1f).Then(() => _diary.Add("never"));
        var waiter = new SceneObject("waiter").Add<Waiter>();
        waiter.StartRoutine(Wait());
        Tick(2);
        _thing.Destroy();
        Tick(2);
        Assert.Equal("went on", Assert.Single(_diary));

        IEnumerator Wait()
        {
            yield return _thing.ScaleTo(2, 10);
            _diary.Add("went on");
        }
    }

    [Fact]
    public void TheGamesTimeSlowsItDownUnlessItIsTold()
    {
        StageClock.Scale = 0;
        var other = new SceneObject("other");
        _thing.MoveTo(new Vector3(6, 0, 0), .1f);
        other.MoveTo(new Vector3(6, 0, 0), .1f).Unscaled();
        Tick(6);
        Assert.Equal((0, 6), (X, other.LocalPosition.X));
    }

    private sealed class Waiter : Component;
}

using System.Globalization;
using System.Numerics;
using TinyTweenSystem;
using Xunit;

namespace Stage.Tests;

/// <summary>The board's small engine, stepped by ticks of a sixtieth of a second.</summary>
public class TinyTweenTests : StageTest
{
    private readonly TinyTweenManager _manager;
    private readonly SceneObject _thing;

    public TinyTweenTests()
    {
        _manager = new SceneObject("manager").Add<TinyTweenManager>();
        _thing = new("thing");
    }

    /// <summary>At 0.2, 0.6 and 1 of the time: in, out, and both.</summary>
    [Theory]
    [InlineData("Sine", "0.0489 0.4122 1.0000", "0.3090 0.8090 1.0000", "0.0955 0.6545 1.0000")]
    [InlineData("Quad", "0.0400 0.3600 1.0000", "0.3600 0.8400 1.0000", "0.0800 0.6800 1.0000")]
    [InlineData("Cubic", "0.0080 0.2160 1.0000", "0.4880 0.9360 1.0000", "0.0320 0.7440 1.0000")]
    [InlineData("Quart", "0.0016 0.1296 1.0000", "0.5904 0.9744 1.0000", "0.0128 0.7952 1.0000")]
    [InlineData("Quint", "0.0003 0.0778 1.0000", "0.6723 0.9898 1.0000", "0.0051 0.8362 1.0000")]
    [InlineData("Expo", "0.0029 0.0615 0.9990", "0.7500 0.9844 1.0000", "0.0078 0.8750 1.0000")]
    [InlineData("Circ", "0.0202 0.2000 1.0000", "0.6000 0.9165 1.0000", "0.0417 0.8000 1.0000")]
    [InlineData("Elastic", "-0.0066 0.0433 1.0000", "0.8269 0.9844 1.0000", "0.0054 1.1763 1.0000")]
    [InlineData("Back", "-0.0465 -0.0290 1.0000", "0.7058 1.0994 1.0000", "-0.0926 0.9101 1.0000")]
    [InlineData("Bounce", "0.0600 0.0900 1.0000", "0.3025 0.7725 1.0000", "0.1138 0.6513 1.0000")]
    public void EachFamilyHasItsCurves(string family, params string[] expected)
    {
        var kinds = (string[])["EaseIn", "EaseOut", "EaseInOut"];
        for (var i = 0; i < kinds.Length; i++)
        {
            var ease = EaseInfo.GetEaseInfo(Enum.Parse<TinyTweenEaseType>(kinds[i] + family)).ease;
            var values = ((float[])[.4f, 1.2f, 2]).Select(t => ease(t, 0, 1, 2, TinyTween.defEaseOvershootOrAmplitude, 0));
            // the elastic ones count their period in seconds, so a longer tween swings the same way
            Assert.Equal(expected[i], string.Join(' ', values.Select(v => v.ToString("0.0000", CultureInfo.InvariantCulture))));
        }
    }

    [Fact]
    public void TheStartIsReadWhenTheDelayIsOver()
    {
        var tween = Move(.1f, 60, delay: .055f); // crosses the delay two thirds into the fourth tick
        Tick(3);
        _thing.LocalPosition = new(30, 0, 0);
        Tick();
        Assert.Equal(30 + 30 * (4 / 60f - .055f) / .1f, _thing.LocalPosition.X, .01f);
        Tick(6);
        Assert.True(tween.isComplete);
        Assert.Equal(60, _thing.LocalPosition.X);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(3, 3)]
    [InlineData(-1, 0)]
    public void LoopsStartAgainWhereTheyBegan(int loops, int plays)
    {
        var (steps, ends) = (0, 0);
        var tween = Move(.05f, 30);
        tween.SetLoopCount(loops);
        tween.OnUpdate = _ => steps++;
        tween.OnComplete = _ => ends++;
        Tick(3);
        Assert.Equal(30, _thing.LocalPosition.X, .001f);
        Tick();
        Assert.Equal(plays == 1 ? 30 : 10, _thing.LocalPosition.X, .001f);
        Tick(30);
        Assert.Equal((plays == 0 ? 34 : plays * 3, plays == 0 ? 0 : 1), (steps, ends));
    }

    [Fact]
    public void AWaitingOrKilledTweenLeavesItsTarget()
    {
        var tween = Move(.05f, 30, delay: .04f);
        tween.Pause();
        Tick(10);
        Assert.Equal((0, .04f), (_thing.LocalPosition.X, tween.StartDelay));
        tween.Play();
        Tick(4);
        var reached = _thing.LocalPosition.X;
        tween.Kill();
        Tick(5);
        Assert.Equal(reached, _thing.LocalPosition.X);
        Assert.InRange(reached, 1, 29);

        var ends = 0;
        Move(.05f, 60).OnComplete = _ => ends++;
        _manager.KillTweensAssociatedToObject(_thing);
        Move(.05f, 60).OnComplete = _ => ends++;
        _thing.Destroy();
        Tick(5);
        Assert.Equal(0, ends);
    }

    [Fact]
    public void EachKindMovesItsOwnProperty()
    {
        var camera = _thing.Add<Camera>();
        var label = new SceneObject("label").Add<Label>();
        var material = new Material { Color = Color.Black };
        _thing.LocalAngles = new(0, 0, 350);
        TinyTween.To(_thing, .1f, TinyTweenType.TransformLocalEulerAngles, new Vector3(0, 0, 10), TinyTweenEaseType.Linear);
        TinyTween.To(_thing, .1f, TinyTweenType.TransformLocalScale, new Vector3[] { new(2), new(4), new(3) }, TinyTweenEaseType.Linear);
        TinyTween.To(
            _thing, .1f, TinyTweenType.TransformLocalPositionMovement, new(0, 0, 0), new(40, 0, 0), TinyTweenEaseType.Linear, TinyTweenEaseType.Linear);
        TinyTween.To(camera, .1f, TinyTweenType.CameraOrthographicSize, 9f, TinyTweenEaseType.Linear);
        TinyTween.To(label, .1f, TinyTweenType.LabelAlpha, 0f, TinyTweenEaseType.Linear);
        TinyTween.To(material, .1f, TinyTweenType.MaterialColor, Color.White, TinyTweenEaseType.EaseOutBack);
        Assert.Null(TinyTween.To(_thing, .1f, TinyTweenType.MaterialColor, Vector3.One));
        Assert.Null(TinyTween.To(material, .1f, TinyTweenType.TransformPosition, Vector3.One));
        Tick(3);
        Assert.Equal(180, _thing.Angle, .1f); // the long way round
        Assert.Equal(3, _thing.LocalScale.X, .001f); // half-way between the first and the second key
        Assert.Equal(10, _thing.LocalPosition.X, .001f);
        Assert.Equal((7, .5f), (MathF.Round(camera.OrthographicSize, 3), MathF.Round(label.Alpha, 3)));
        Assert.Equal(Color.White, material.Color); // it would be beyond by now
        Tick(4);
        Assert.Equal((10, 3, 40), (MathF.Round(_thing.Angle, 3), _thing.LocalScale.X, _thing.LocalPosition.X));
    }

    private TinyTween Move(float seconds, float x, float delay = 0) =>
        TinyTween.To(_thing, seconds, TinyTweenType.TransformLocalPosition, new Vector3(x, 0, 0), TinyTweenEaseType.Linear, delay)!;
}

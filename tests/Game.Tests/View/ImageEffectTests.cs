using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What dialogs do to the picture behind them.</summary>
public class ImageEffectTests : ViewTest
{
    [Theory]
    [InlineData(0, 0, 0, 1e20f)]
    [InlineData(.5f, .2f, .5f, 1e20f)]
    [InlineData(.2f, .7f, .2f, 2)]
    public void TheEdgeRisesFromTheInnerToTheOuterRadius(float inner, float outer, float begin, float rise)
    {
        Open(Plain(7, 7));
        var blur = DepthOfField.Apply()!;
        (blur.RadialSizeA, blur.RadialSizeB) = (inner, outer);
        var edge = blur.RadialParam(1280, 720);
        Assert.Equal((begin, 720f / 1280), (edge.X, edge.Z));
        Assert.Equal(1, edge.Y / rise, 3);
        (blur.BlurAmount, blur.RadialColor) = (0, default);
        Assert.False(blur.IsEnabled);
    }

    [Fact]
    public void ThePictureTurnsGreyAndBackAtOnce()
    {
        Open(Plain(7, 7));
        GrayscaleEffect.Begin(1, .5f);
        Tick(15);
        var grey = GrayscaleEffect.Apply()!;
        Assert.InRange(grey.Amount, .3f, .7f);
        GrayscaleEffect.Set(0);
        Tick(60);
        Assert.Equal((0, false), (grey.Amount, grey.IsEnabled));
    }
}

using System.Numerics;
using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

public class SineControllerTests : StageTest
{
    [Fact]
    public void OneWaveMovesOneAxisAndCarriesAnother()
    {
        var still = Add(new(3, 3), default);
        var wave = Add(new(2, 4), new(1, 1));
        (wave.controllerType, wave.AxisY, wave.AddReference) = (SineController.ControllerType.TRANSLATION, true, still);
        wave.Object.LocalPosition = new(7, 0, 7);
        var (least, most) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < 60; i++)
        {
            Tick();
            (least, most) = (MathF.Min(least, wave.Object.LocalPosition.Y), MathF.Max(most, wave.Object.LocalPosition.Y));
        }

        Assert.Equal((7, 7), (wave.Object.LocalPosition.X, wave.Object.LocalPosition.Z));
        Assert.Equal((5, 7), (MathF.Round(least, 2), MathF.Round(most, 2)));
        GameNotifications.RaiseMapScreenOpened();
        var stopped = wave.Object.LocalPosition;
        Tick(7);
        Assert.Equal(stopped, wave.Object.LocalPosition);
        GameNotifications.RaiseMapScreenClosed();
        Tick(7);
        Assert.NotEqual(stopped, wave.Object.LocalPosition);
    }

    private static SineController Add(Vector2 values, Vector2 frequency) =>
        new SceneObject("thing").Add<SineController>(wave => (wave.MinMaxValues, wave.MinMaxFrequencyHz) = (values, frequency));
}

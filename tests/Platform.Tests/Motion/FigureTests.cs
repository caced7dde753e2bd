using Xunit;

namespace Stage.Tests;

public class FigureTests : StageTest
{
    private readonly CountingGraphics _graphics = new();

    [Fact]
    public void AFigureShowsThePartsOfItsMove()
    {
        new SceneObject("camera").Add<Camera>();
        var figure = new SceneObject("cat").Add<FigureRenderer>(f => f.Figure = "quince").Puppet!;
        var sitting = Draw();
        figure.Play("walk");
        Assert.NotEqual(sitting, Draw()); // on its legs
        figure.Play("sleep");
        Assert.Equal(1, Draw());
        figure.TurnsAway = true;
        figure.Play("walk", atOnce: true);
        Assert.InRange(Draw(), 4, sitting + 1);
        Assert.Null(Puppet.Find("nobody"));

        var memory = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Tick();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - memory, 0, 1000);
    }

    private int Draw()
    {
        Tick();
        Drawing.Show(_graphics);
        return _graphics.Quads;
    }
}

using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>A weak machine plays as smoothly.</summary>
public class DrawingTests : ViewTest
{
    private const int MostBatches = 40;

    [Fact]
    public void AFullBoardNeedsFewBatchesAndRestsWithoutGarbage()
    {
        OpenToPlay(
            Plain(9, 9),
            "color.b = Blue\ncolor.g = Green\ncolor.o = Orange\ncolor.r = Red\ncolor.v = Violet\ncolor.y = Yellow\nlose = Moves 20\nice = 111111111\nmud = 111111111");
        Tick(100); // an idle player gets a hint soon, which is no rest
        Drawing.Show(Graphics);
        Assert.InRange(Graphics.Batches.Length, 1, MostBatches);
        Assert.True(Graphics.Batches.Sum(static batch => batch.Quads) > 81);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Tick(60); // then the first hint comes
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 0);
    }
}

using Stage;
using Xunit;

public class PointerTests : DialogTest
{
    [Fact]
    public void ThereAreOnlyFiveArrows()
    {
        var thing = Add(Root, "Thing", 100, 50);
        var arrows = new List<BouncyArrow>();
        while (BouncyArrowPool.Instance.GetArrow() is { } arrow)
        {
            arrow.AttachArrow(thing, ArrowDirection.Down, 0, 10, ArrowDirection.Down, 0, 10);
            arrows.Add(arrow);
            Assert.InRange(arrows.Count, 1, 5);
        }

        Assert.Equal(5, arrows.Count);
        BouncyArrowPool.Instance.DetachArrow(arrows[2], Root); // points elsewhere
        Assert.Null(BouncyArrowPool.Instance.GetArrow());
        BouncyArrowPool.Instance.DetachArrow(arrows[2], thing);
        Assert.Same(arrows[2], BouncyArrowPool.Instance.GetArrow());
    }
}

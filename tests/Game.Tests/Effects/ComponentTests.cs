using System.Numerics;
using Stage;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

public class ComponentTests : StageTest
{
    private static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    [Fact]
    public void GroupsWithinGroupsFadeTheirWidgetsTogether()
    {
        var outer = new SceneObject("outer").Add<FadeGroup>();
        var plain = outer.Object.AddChild("plain").Add<PictureWidget>(w => w.Alpha = 0.8f);
        var below = plain.Object.AddChild("below").Add<PictureWidget>();
        var inner = outer.Object.AddChild("inner").Add<FadeGroup>();
        var deep = inner.Object.AddChild("deep").Add<PictureWidget>();
        (outer.Alpha, inner.AnimatedAlpha) = (0.5f, 0.5f);
        FadeGroup.SetAlpha(deep, 0.4f);
        Tick(3);
        Assert.Equal([0.4f, 0.4f, 0.1f], new[] { plain, below, deep }.Select(w => MathF.Round(w.FinalAlpha, 4)));
        FadeGroup.ClearAlpha();
        outer.Alpha = 1;
        Tick();
        Assert.Equal([0.8f, 0.8f, 0.5f], new[] { plain, below, deep }.Select(w => MathF.Round(w.FinalAlpha, 4)));
    }

    [Fact]
    public void AWaitingWalkerIsToldOnceThatAStateHasPlayed()
    {
        var told = 0;
        var animator = new SceneObject("machine").Add<Animator>(a => a.Table = new AnimatorTable(
                new("Idle"), new("Works", new Clip("Works", 0.2f), "Idle", Behaviors: [new PathStateTransition()]))
            .On("Go", "Works"));
        animator.Behaviors<PathStateTransition>().Single().Callback = () => told++;
        for (var round = 0; round < 2; round++)
        {
            animator.SetTrigger("Go");
            Tick(5);
            Assert.Equal(round, told);
            Tick(20);
        }

        Assert.Equal(1, told);
    }
}

using System.Numerics;
using Stage;
using Xunit;
using Flow = CoreRack.RackCell.FlowDirection;

namespace CoreRack.Tests;

public class FallTests : PlayTest
{
    private static readonly Vector2 Origin = new(1, 1);

    public static TheoryData<string, (float X, float Y, Flow Way)[]> Paths => new()
    {
        { "down", [(1, 3, Flow.Down), (1, 2, Flow.Down), (1, 0, Flow.None)] },
        { "down and aside", [(1, 3, Flow.Down), (2, 2, Flow.Down), (2, 0, Flow.None)] },
        { "up", [(0, 0, Flow.Up), (0, 2, Flow.None)] },
        { "to the left", [(3, 1, Flow.Left), (0, 1, Flow.None)] },
        { "to the right", [(0, 1, Flow.Right), (3, 1, Flow.None)] },
        { "through a portal", [(1, 3, Flow.Down), (1, 2, Flow.Teleport), (3, 2, Flow.Down), (3, 0, Flow.None)] },
    };

    [Theory]
    [MemberData(nameof(Paths))]
    public void APieceFollowsItsPathAndBouncesWhereItEnds(string name, (float X, float Y, Flow Way)[] path)
    {
        Play("bgor vgbo orvg bgob");
        var fruit = GameSession.RackView!.getFruitFromPosition((int)Origin.X, (int)Origin.Y)!;
        var (reached, bounces, portals) = (new List<Vector2>(), 0, new List<Vector2>());
        RackNotifications.Shown.FruitRackDropMovement += (who, cell) =>
        {
            if (who == fruit && bounces == 0) reached.Add(cell);
        };
        RackNotifications.Shown.OnFruitBounced += (_, _) => bounces++;
        RackNotifications.Shown.OnPieceTeleported += portals.Add;
        fruit.Object.LocalPosition = new(path[0].X, path[0].Y, 0);
        fruit.Object.Add<EffectGravityFall>().Init([.. path.Select(p => new Vector3(p.X, p.Y, (int)p.Way))], fruit);
        Assert.Equal(1, EffectGravityFall.ActiveCount);
        for (var ticks = 0; fruit.Get<EffectGravityFall>().Exists(); ticks++)
        {
            Assert.True(ticks < 300, $"the fall {name} has no end");
            Tick();
        }

        Tick();
        Assert.Equal(path.Skip(1).Select(p => new Vector2(p.X, p.Y)), reached);
        Assert.Equal((5, 0), (bounces, EffectGravityFall.ActiveCount));
        Assert.Equal(
            path.Where(p => p.Way == Flow.Teleport)
                .SelectMany((_, i) => new[] { new Vector2(path[i + 1].X, path[i + 1].Y), new Vector2(path[i + 2].X, path[i + 2].Y) }),
            portals);
        Assert.Equal(new Vector2(path[^1].X, path[^1].Y), new Vector2(fruit.Object.LocalPosition.X, fruit.Object.LocalPosition.Y));
    }

    [Fact]
    public void APieceThatIsTakenOutOfItsFallStandsWhereItWasGoing()
    {
        Play("bgor vgbo orvg bgob");
        var fruit = GameSession.RackView!.getFruitFromPosition(1, 1)!;
        var fall = fruit.Object.Add<EffectGravityFall>();
        fall.Init([new(1, 3, (int)Flow.Down), new(1, 0, (int)Flow.None)], fruit);
        Tick(3);
        fall.Destroy();
        Tick();
        Assert.Equal((1, 0, 0), (fruit.Object.LocalPosition.X, fruit.Object.LocalPosition.Y, EffectGravityFall.ActiveCount));
    }
}

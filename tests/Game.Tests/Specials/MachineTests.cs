using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What machines have made, on a board of 9 x 9: what it takes away, drawn before the first piece falls.</summary>
public class MachineTests : PlayTest
{
    private const string Colors = "bgorbgybg vrbgorbvr bgorbgobg oryvorbor bgorbgobg yrbgovbyr bgorbgobg orgybvrog bgovrbgyv";

    private static readonly Vector2 Middle = new(4, 4);

    private readonly List<string> _pictures = [];

    [Theory]
    [InlineData("rockbuster", 0, "ooooooooo ooooooooo oooo.oooo ooo...ooo oo.....oo ooo...ooo oooo.oooo ooooooooo ooooooooo")]
    [InlineData("rockbuster", 3, "oooo.oooo o.oo.oo.o oo.o.o.oo ooo...ooo ......... ooo...ooo oo.o.o.oo o.oo.oo.o oooo.oooo")]
    [InlineData("smGiantBomb", 0, "ooooooooo ooooooooo ooo...ooo oo.....oo oo.....oo oo.....oo ooo...ooo ooooooooo ooooooooo")]
    [InlineData("smSplitter", 0, "oooo.oooo oooo.oooo oooo.oooo oooo.oooo oooo.oooo oooo.oooo oooo.oooo oooo.oooo oooo.oooo")]
    [InlineData("smPlasmaCandy", 0, "ooooooooo ooooooooo ooooooooo ooo...ooo ......... ooo...ooo ooooooooo ooooooooo ooooooooo")]
    public void ItClearsItsCells(string kind, int machineLevel, string expected)
    {
        var workshop = new SceneObject("Workshop");
        workshop.Add<OrderBoardProgressManager>().DebugSetMachineLevel(2, machineLevel);
        workshop.Add<OrderBoardMachineManager>();
        Play(Colors, "lose = Moves 20\nmachineId = 2");
        Set(kind);
        Assert.Equal(expected, _pictures[0]);
        Assert.Equal((81, 1), (Rack.PieceManager.RackPieceCount, Rack.MoveCount));
    }

    /// <summary>Twice two cells each way, and three more, wherever its rockets come down.</summary>
    [Fact]
    public void TheBarSendsRockets()
    {
        Play(Colors);
        Set("smBomb");
        Assert.Equal(9 + 3, _pictures[0].Count(static sign => sign == '.'));
    }

    /// <summary>What is shown as a move is one, with whatever lies beside it.</summary>
    [Theory]
    [InlineData("rockbuster")]
    [InlineData("smBomb")]
    [InlineData("smPlasmaCandy")]
    public void AHintNeverLeadsToARefusedSwap(string kind)
    {
        var (right, refused) = (Middle + Vector2.UnitX, 0);
        foreach (var other in new[] { "", "prized", "paint", "seeker", "barrel", "bomb", "rockbuster", "smBomb", "drop" })
        {
            Play(Colors);
            Put(kind);
            if (other != "") Put(other, right);
            var analysis = new RackAnalyze(GameSession.Rack!);
            analysis.FindAllPotentialMovesOnRack(0, 0);
            Assert.Equal(analysis.PotentialMoves!.Exists(move => move._motion.Contains(Middle) && move._motion.Contains(right)), MovesRight());
            if (Rack.MoveCount == 0) refused++;
            GameSession.Instance!.Object.Destroy();
            Tick();
        }

        Assert.InRange(refused, 1, 5);

        bool MovesRight()
        {
            Swap(right, Middle);
            return Rack.MoveCount > 0;
        }
    }

    /// <summary>It is pulled to the cell that is given, and shoots the other way.</summary>
    [Theory]
    [InlineData(0, 4, 3, "oooo.oooo oooo.oooo oooo.oooo oooo.oooo oooo.oooo ooooooooo ooooooooo ooooooooo ooooooooo")]
    [InlineData(0, 5, 5, "ooooooooo ooooooooo ooooooooo ooooooooo oooo.oooo ooo.ooooo oo.oooooo o.ooooooo .oooooooo")]
    [InlineData(1, 4, 3, "ooo...ooo ooo...ooo oooo.oooo oooo.oooo oooo.oooo ooooooooo ooooooooo ooooooooo ooooooooo")]
    [InlineData(2, 3, 4, "ooooooooo ooooooooo ooooooooo ooooo.... oooo..... ooooo.... ooooooooo ooooooooo ooooooooo")]
    [InlineData(3, 3, 3, "ooooooo.. oooooo... ooooo...o ooo....oo ooo...ooo ooo...ooo ooooooooo ooooooooo ooooooooo")]
    public void ASlingshotTakesALine(int machineLevel, int x, int y, string expected)
    {
        var workshop = new SceneObject("Workshop");
        workshop.Add<OrderBoardProgressManager>().DebugSetMachineLevel(2, machineLevel);
        workshop.Add<OrderBoardMachineManager>();
        Play(Colors, "lose = Moves 20\nmachineId = 2");
        Put("slingshot");
        RackNotifications.Shown.RackPreCollapse += Look;
        Touch(Middle, new(x, y));
        Rest();
        Assert.Equal(expected, _pictures[0]);
        Assert.Equal((81, 1), (Rack.PieceManager.RackPieceCount, Rack.MoveCount));
        Assert.IsType<RackInputSwapState>(Rack.CurrentInputState);
    }

    [Fact]
    public void WhoLetsGoOfTheSlingshotWhereItStandsKeepsIt()
    {
        Play(Colors);
        Put("slingshot");
        Touch(Middle, Middle + Vector2.UnitX, Middle);
        Rest();
        Assert.True(Rack.GetPiece(Middle) is { isPieceSlingShotDragger: true, _fruitObject.Angle: 0 });
        Assert.Equal(0, Rack.MoveCount);
        Swap(new(0, 0), new(1, 0)); // and the board can be played
    }

    /// <summary>Puts it in the middle and touches it twice.</summary>
    private void Set(string kind)
    {
        Put(kind);
        RackNotifications.Shown.RackPreCollapse += Look;
        Touch(Middle);
        Touch(Middle);
        Rest();
        RackNotifications.Shown.RackPreCollapse -= Look;
    }

    private static void Put(string kind, Vector2? cell = null)
    {
        var type = RackPiece.GetSpecialTypeForPieceType(kind);
        var place = cell ?? Middle;
        Rack.MakeRackPiece(
            place, null, type == RackPiece.SpecialType.NA ? kind : "", 0, true, type,
            type == RackPiece.SpecialType.NA ? -1 : Rack.GetPiece(place)!.FoodIndex, 0)!
            .CreateFruit(GameSession.RackView!.FruitRootTransform, 0, false);
    }

    private void Look() =>
        _pictures.Add(
            string.Join(' ',
                Enumerable.Range(0, 9)
                    .Reverse()
                    .Select(static y => string.Concat(Enumerable.Range(0, 9).Select(x => Rack.GetPiece(new Vector2(x, y)) == null ? '.' : 'o')))));
}

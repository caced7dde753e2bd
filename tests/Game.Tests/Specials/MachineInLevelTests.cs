using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>A machine of the workshop beside a level's board.</summary>
public class MachineInLevelTests : PlayTest
{
    private const string Board = "bgorvbg orvbgor bgrovrb rrgrbgr gobgoyb ybgrovg orvbgyo";

    public MachineInLevelTests() => ConfigureLocalization.Execute("en_US", File.ReadAllText(ContentFolder.At("texts/en_US.json")));

    /// <summary>
    /// It takes the red ones of the first match, and throws a rocket at the next one that fills it. One that is still a drawing takes nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(-1, 0)]
    public void ItIsFedWithItsColourAndGivesSomethingBack(int state, int rockets)
    {
        var workshop = new SceneObject("Workshop");
        workshop.Add<OrderBoardProgressManager>().DebugSetMachineLevel(1, state);
        var machine = workshop.Add<OrderBoardMachineManager>();
        Play(Board, "lose = Moves 20\nmachineId = 1");
        Assert.Equal((1, 0), (machine.ActivatedMachineNumber, machine.InLevelAmount));
        Assert.Equal(
            Templates.Find(FruitMan.GetTemplateName("Red"))!.Sample.Get<JXScoreColor>()!.scoreColor,
            CollectionPieceUIData.GetCollectionPieces()!.FindColor("Red"));
        machine.ActivatedMachineGoalData!.totalGoalCount = 3;
        Swap(new(2, 3), new(2, 4)); // a line of red fruit
        Rest();
        Assert.Equal(rockets, Rack.PieceManager.RackPiecesList.OfType<RackPiece>().Count(static piece => piece.isPieceSeeker));
        RackNotifications.Shown.RaiseLevelAttemptEnded(new("Drawn", true, 1, true, 1));
        Assert.False(machine.IsMachineActivated);
    }

    /// <summary>A maker, or the simulator, goes from one to the next without an end.</summary>
    [Fact]
    public void ALevelWithoutAMachineHasNoneAlsoAfterOneThatWasBrokenOff()
    {
        var workshop = new SceneObject("Workshop");
        workshop.Add<OrderBoardProgressManager>().DebugSetMachineLevel(1, 0);
        var machine = workshop.Add<OrderBoardMachineManager>();
        Play(Board, "lose = Moves 20\nmachineId = 1");
        GameSession.Instance!.Object.Destroy();
        Tick();
        Play(Board);
        Assert.False(machine.IsMachineActivated);
        Swap(new(2, 3), new(2, 4)); // a line of red fruit
        Assert.Equal(0, machine.InLevelAmount);
    }

    /// <summary>The board sinks when its upper earth is dug away, and a sweet that lay there lands again on the part that shows now.</summary>
    [Fact]
    public void ASweetGoesAlongWhenTheBoardSinks()
    {
        PlayScript(File.ReadAllText(ContentFolder.At("levels/level_022.txt")));
        foreach (var earth in Rack.PieceManager.RackPiecesList.Where(static piece => piece is { isPieceMining: true, IsVisibleFruit: true }).ToList())
            Rack.CreateFruit(earth!.Position, Rack.ColorSet.ValidColors[(int)(earth.Position.X + 2 * earth.Position.Y) % 5], 0, RackPiece.SpecialType.NA);
        Rack.Show(Rack.MakeRackPiece(new(3, 13), null, "smBomb", 0, true, RackPiece.SpecialType.NA, -1, 0)!);
        Rack.EndOfTurn(false, false);
        Rest();
        Assert.Equal(0, Rack.ScrollingWindow!.RackVisibleBottomRowIndex);
        Assert.True(Assert.Single(Rack.PieceManager.RackPiecesList.OfType<RackPiece>(), static piece => piece.isPieceSMBoost).IsVisibleFruit);
    }
}

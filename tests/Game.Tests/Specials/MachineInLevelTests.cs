using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>A machine of the workshop beside a level's board.</summary>
public class MachineInLevelTests : PlayTest
{
    private const string Board = "bgorvbg orvbgor bgrovrb rrgrbgr gobgoyb ybgrovg orvbgyo";

    public MachineInLevelTests() => ConfigureLocalization.Execute("en_US", File.ReadAllText(ContentFolder.At("texts/en_US.json")));

    /// <summary>It takes the red ones of the first match, and throws a rocket at the next one that fills it. One that is still a drawing takes nothing.</summary>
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
        machine.ActivatedMachineGoalData!.totalGoalCount = 3;
        Swap(new(2, 3), new(2, 4)); // a line of red fruit
        Rest();
        Assert.Equal(rockets, Rack.PieceManager.RackPiecesList.OfType<RackPiece>().Count(static piece => piece.isPieceSeeker));
        RackNotifications.Shown.RaiseLevelAttemptEnded(new("Drawn", true, 1, true, 1));
        Assert.False(machine.IsMachineActivated);
    }
}

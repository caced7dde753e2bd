using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class InputTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    /// <summary>The finger comes down on the middle cell and moves; the board hears of it as the view tells it.</summary>
    [Theory]
    [InlineData(0.34f, 0, "")]
    [InlineData(0.36f, 0, "3,2")]
    [InlineData(-0.4f, 0.3f, "1,2")]
    [InlineData(0.3f, -0.3f, "2,1")] // as far to the side as down
    [InlineData(0, 2, "2,3")]
    public void AShortDragSwapsWithTheNeighbour(float x, float y, string neighbour)
    {
        Play(Board);
        var finger = GameSession.RackView!.TouchPositions;
        finger.Add(new Vector2(2, 2));
        Rack.InputTouch(2, 2);
        finger.Add(finger[0] + new Vector2(x, y));
        Rack.InputTouch(2, 2);
        var selected = ((RackInputSwapState)Rack.CurrentInputState!).Selection.Count;
        Assert.Equal(neighbour == "" ? 1 : 0, selected);
        if (neighbour == "") return;
        var swap = Assert.Single(Rack.ActionManager.GetActiveActionsOfType<RackActionExecuteSwap>());
        var cell = neighbour.Split(',');
        Assert.True(swap.ContainsPos(new Vector2(int.Parse(cell[0]), int.Parse(cell[1]))));
    }

    [Fact]
    public void APressThatBeganElsewhereSelectsNothing()
    {
        Play(Board);
        GameSession.RackView!.TouchPositions.AddRange([new(0, 0), new(1, 0)]);
        Rack.InputTouch(1, 0);
        Assert.False(Rack.IsPieceSelected());
    }

    [Fact]
    public void AStateEndsWhenTheNextCoversIt()
    {
        Play(Board);
        var first = Rack.CurrentInputState!;
        Rack.InputSetMode(RackEnums.InputMode.Lumara); // has no state
        Assert.Equal(first, Rack.CurrentInputState);
        Rack.InputSetMode(RackEnums.InputMode.Leagues);
        Assert.False(first.Exists());
        Assert.IsType<RackInputLeaguesState>(Rack.StateManager.CurrentState);
        Rack.InputCancel();
        Assert.IsType<RackInputSwapState>(Rack.CurrentInputState);
    }

    [Fact]
    public void StatesPushedTogetherStayAndOnlyTheLastIsEntered()
    {
        Play(Board);
        var states = Rack.StateManager;
        RackState[] pushed =
            [states.CreateState<RackInputLeaguesState>(), states.CreateState<RackInputSplitterState>(), states.CreateState<RackInputPlumpState>()];
        states.PushStates([.. pushed]);
        Assert.Equal(pushed[2], states.CurrentState);
        Assert.Equal(pushed[0], states.RemoveStateFromStack(pushed[0]));
        states.PopState();
        Assert.Equal(pushed[1], states.CurrentState);
        Assert.Null(states.PopState(pushed[2]));
    }

    [Fact]
    public void AFingerIsReadOnceAFrame()
    {
        var finger = new SceneObject("View").Add<FingerInput>();
        finger.OnTouch(true, new(1, 1));
        Assert.Equal(Vector2.Zero, finger.Finger); // it hasn't begun
        Tick();

        string Read(params (bool Down, float X)[] reports)
        {
            foreach (var (down, x) in reports) finger.OnTouch(down, new(x, 0));
            finger.Tick();
            Clock.ProcessFrame();
            return $"{(finger.Down ? "down" : "up")}{(finger.Pressed ? " pressed" : "")}{(finger.Released ? " released" : "")} {finger.TouchHistory.Count} {finger.Finger.X}";
        }

        Assert.Equal("down pressed 1 2", Read((true, 1), (true, 2))); // two of one frame count as one
        Assert.Equal("down 2 3", Read((true, 3)));
        Assert.Equal("up released 3 3", Read((false, 3)));
        Assert.Equal("up 2 5", Read((true, 5), (false, 5))); // too short for a press
        for (var i = 0; i < 60; i++) Read((true, i));
        Assert.Equal(50, finger.TouchHistory.Count);
        Assert.StartsWith("Down (59.000, 0.000)", finger.TouchHistroyStrings[^1]);
    }
}

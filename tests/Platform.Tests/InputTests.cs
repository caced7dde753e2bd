using System.Numerics;
using Xunit;

namespace Stage.Tests;

public class InputTests : StageTest
{
    private readonly List<string> _said = [];

    public InputTests()
    {
        Gestures.Tapped += _ => _said.Add("tap");
        Gestures.Held += _ => _said.Add("hold");
        Gestures.Swiped += _ => _said.Add("swipe");
        Gestures.Dragged += g => _said.Add($"drag-{g.Stage}({g.TotalMove.X})");
        Gestures.Pinched += g => _said.Add($"pinch-{g.Stage}({g.Distance:0})");
    }

    [Fact]
    public void AClickBetweenTwoTicksIsSeen()
    {
        Mouse(InputEventKind.Press, 5);
        Mouse(InputEventKind.Release, 5);
        Mouse(InputEventKind.Press, 6);
        Tick();
        Assert.True(Input.Mouse is { IsDown: true, WasPressed: true, WasReleased: false });
        Tick();
        Assert.True(Input.Mouse is { IsDown: false, WasPressed: false, WasReleased: true });
        Tick();
        Assert.True(Input.Mouse is { IsDown: true, WasPressed: true });
        Assert.Equal(new Vector2(6, 0), Input.Mouse.PressPosition);
    }

    [Fact]
    public void WhoMovesOnAtOnceHasClickedWhereHeWas()
    {
        Mouse(InputEventKind.Press, 5);
        Mouse(InputEventKind.Move, 6);
        Mouse(InputEventKind.Release, 6);
        Mouse(InputEventKind.Move, 90);
        List<(float, bool, bool)> seen = [];
        for (var i = 0; i < 3; i++)
        {
            Tick();
            seen.Add((Input.Mouse.Position.X, Input.Mouse.WasPressed, Input.Mouse.WasReleased));
        }

        Assert.Equal([(5, true, false), (6, false, true), (90, false, false)], seen);
    }

    [Fact]
    public void KeysAreHeldTypedAndReleased()
    {
        Input.Report(new(InputEventKind.KeyDown, Key: Key.A));
        Input.Report(new(InputEventKind.Letter, Letter: 0x1F34E));
        Input.Report(new(InputEventKind.KeyUp, Key: Key.A));
        Tick();
        Assert.True(Input.IsDown(Key.A) && Input.WasPressed(Key.A) && !Input.WasReleased(Key.A));
        Assert.Equal("\U0001F34E", Input.Text);
        Tick();
        Assert.True(!Input.IsDown(Key.A) && Input.WasReleased(Key.A));
        Assert.Equal("", Input.Text);
    }

    [Theory]
    [InlineData("press 0, 10 ticks, release 8", "tap")]
    [InlineData("press 0, 40 ticks, release 0", "hold")]
    [InlineData("press 0, 25 ticks, release 0", "")]
    [InlineData("press 0, 1 ticks, move 30, 1 ticks, move 50, 30 ticks, release 50", "drag-Started(30) drag-Updated(50) drag-Ended(50)")]
    [InlineData("press 0, 1 ticks, move 70, 1 ticks, release 70", "drag-Started(70) drag-Ended(70) swipe")]
    [InlineData("press 0, 40 ticks, move 20, 1 ticks, release 20", "hold drag-Started(20) drag-Ended(20)")]
    [InlineData("wheel 1", "pinch-Started(200) pinch-Updated(224) pinch-Ended(224)")]
    public void FingersMakeGestures(string moves, string expected)
    {
        foreach (var move in moves.Split(", "))
        {
            var words = move.Split(' ');
            if (words[1] == "ticks") Tick(int.Parse(words[0]));
            else if (words[0] == "wheel") Input.Report(new(InputEventKind.Wheel, Position: new(0, 1)));
            else Mouse(Enum.Parse<InputEventKind>(words[0], true), int.Parse(words[1]));
        }

        Tick(2);
        Assert.Equal(expected, string.Join(' ', _said));
    }

    [Fact]
    public void ASecondFingerTurnsADragIntoAPinch()
    {
        Touch(InputEventKind.Press, 1, 0);
        Tick();
        Touch(InputEventKind.Move, 1, 20);
        Tick();
        Touch(InputEventKind.Press, 2, 120);
        Tick();
        Touch(InputEventKind.Move, 2, 170);
        Tick();
        Touch(InputEventKind.Release, 2, 170);
        Tick();
        Touch(InputEventKind.Release, 1, 20);
        Tick(2);
        Assert.Equal("drag-Started(20) drag-Ended(20) pinch-Started(100) pinch-Updated(150) pinch-Ended(150)", string.Join(' ', _said));
        Assert.Single(Input.Fingers);
    }

    [Fact]
    public void ARefusedDragNeverBegins()
    {
        Gestures.CanBegin = (gesture, _) => gesture is not DragGesture;
        Mouse(InputEventKind.Press, 0);
        Tick();
        Mouse(InputEventKind.Move, 50);
        Tick(60);
        Mouse(InputEventKind.Release, 50);
        Tick(2);
        Assert.Empty(_said);
    }

    private static void Mouse(InputEventKind kind, float x) => Touch(kind, 0, x);

    private static void Touch(InputEventKind kind, int finger, float x) => Input.Report(new(kind, finger, new(x, 0)));
}

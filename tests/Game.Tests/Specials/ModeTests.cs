using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What a level asks of the game around the board.</summary>
public class ModeTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    /// <summary>With a scene of its own or without one, the next screen comes.</summary>
    [Theory]
    [InlineData("none")]
    [InlineData("test")]
    [InlineData("silent")] // its animation never says that it has ended
    public void BetweenTwoScreensSomethingPlaysAndTheBoardGoesOn(string scene)
    {
        Templates.Add("PanelTransitions/test", static root => root.Add<PanelTransitionObject>());
        Templates.Add("PanelTransitions/silent", static root => root.Add<SpriteRenderer>());
        var rack = Play(Board, $"customPanelTransition = true\npanelTransitionPrefab = {scene}\npanelTransitionDeadline = 1\nlose = Moves 9");
        var (begun, ended) = (0, 0);
        RackNotifications.Shown.PanelTransitionStateChanged += isActive => _ = isActive ? begun++ : ended++;
        RackNotifications.Shown.RaisePanelChanged();
        Tick(30);
        if (rack.Object.GetBelow<PanelTransitionObject>() is { HasTriggered: true } playing) playing.TriggerPanelTransition();
        Tick(90);
        Rest();
        Assert.Equal((scene == "test" ? 1 : 0, 1), (begun, ended));
    }
}

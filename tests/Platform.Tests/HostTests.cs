using Xunit;

namespace Stage.Tests;

public class HostTests : StageTest
{
    [Fact]
    public void AScriptPlaysWithoutAWindow()
    {
        var said = new List<string>();
        var host = new HeadlessHost();
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        var camera = World.Get<Camera>()!;
        Gestures.Tapped += tap => said.Add($"tap {camera.ScreenToWorld(new(tap.Position, 0)).X:0.0}");
        Gestures.Dragged += drag => said.Add(drag.Stage == GestureStage.Ended ? $"drag {drag.TotalMove.X}" : "");
        new SceneObject("board(Clone)").Add<Late>();
        host.Play(new PlayScript("""
            wait for board/button   # it comes after a while
            click board/button
            wait 5
            drag 100 100 200 100 10
            wait 2
            shot done
            """));
        Assert.Equal("tap 3.0 drag 100", string.Join(' ', said.Where(s => s != "")));
        Assert.Equal(1, host.Graphics.Pictures);
    }

    [Theory]
    [InlineData("dance", "script, line 1: \"dance\" can't be played")]
    [InlineData("\nclick nowhere", "script, line 2: \"click nowhere\" can't be played: there is no nowhere; the door is open")]
    [InlineData("wait for nothing", "it never came in 30 seconds; the door is open")]
    [InlineData("click 5", "can't be played")]
    public void AScriptSaysWhatIsWrongWithIt(string text, string expected)
    {
        var error = Assert.Throws<FormatException>(() => new HeadlessHost().Play(new PlayScript(text) { Situation = static () => "the door is open" }));
        Assert.Contains(expected, error.Message);
    }

    private sealed class Late : Component
    {
        protected override void OnFirstRun() => CallLater(1, () => new SceneObject("button", Object) { LocalPosition = new(3, 0, 0) });
    }
}

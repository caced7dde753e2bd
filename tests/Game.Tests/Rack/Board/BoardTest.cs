using Stage;
using Stage.Tests;

namespace CoreRack.Tests;

/// <summary>A test with the board's clock, which goes on only when the test says so.</summary>
public abstract class BoardTest : StageTest
{
    protected BoardTest() => Clock = new SceneObject("Clock").Add<RackRoutines>();

    protected RackRoutines Clock { get; }

    protected void Step(int times = 1)
    {
        for (var i = 0; i < times; i++) Clock.ProcessFrame();
    }

    /// <summary>A board that has nothing but its chance.</summary>
    protected static Rack BareBoard(int seed = 7)
    {
        var rack = new SceneObject("Board").Add<Rack>();
        rack.InitializeRandom(seed);
        GameSession.Rack = rack;
        return rack;
    }
}

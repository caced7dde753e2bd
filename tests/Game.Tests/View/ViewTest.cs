using System.Numerics;
using Stage;
using Stage.Tests;
using TinyTweenSystem;

namespace CoreRack.Tests;

/// <summary>A test that sees a level as the player does: with a camera, pictures and a window of 1280 x 720.</summary>
public abstract class ViewTest : PlayTest
{
    protected ViewTest()
    {
        Screen.Resize(1280, 720);
        Graphics = new FakeGraphics();
    }

    private protected FakeGraphics Graphics { get; }

    protected static RackView View => GameSession.RackView!;

    protected static IEnumerable<RackPiece> Pieces => Rack.PieceManager.RackPiecesList.OfType<RackPiece>();

    protected static Camera Camera => View.GameCamera!;

    /// <summary>Opens a level the way the game does, and stops when its board is there but hasn't been announced yet.</summary>
    protected static void Open(string rows, string script = "lose = Moves 20", int seed = 1, Action<LevelLoadParameters>? prepare = null)
    {
        var managers = new SceneObject("Managers");
        managers.Add<TinyTweenManager>();
        var parameters = managers.Add<TransitionManager>().LevelLoadParameters;
        JXGlobals.Register(managers);
        parameters.SetLevel(new ProtoArcadeLevel { name = "Drawn" }, seed);
        parameters.OverrideRackDef = $"{string.Concat(rows.Split(' ').Select(static row => $"row = {row}\n"))}new = bgorvy\nlumaraLevel = false\n{script}";
        prepare?.Invoke(parameters);
        var camera = new SceneObject("Camera") { LocalPosition = new Vector3(0, 0, -100) }.Add<Camera>();
        new SceneObject("GameFlow").Add<GameFlow>(flow => (flow.game3DCamera, flow.WaitsForHud) = (camera, false));
        RackNotifications.Shown.RackLoaded += static () => Rack.GamePing += static (_, _) => { };
        Until(static () => GameSession.InitializedRack.Exists());
    }

    protected static void Until(Func<bool> isSo, int ticks = LongestTurn)
    {
        while (!isSo())
        {
            Tick();
            if (--ticks < 0) throw new TimeoutException("It never came");
        }
    }

    /// <summary>Until the player can move.</summary>
    protected void OpenToPlay(string rows, string script = "lose = Moves 20", int seed = 1)
    {
        Open(rows, script, seed);
        Rest();
    }

    /// <summary>Where the middle of a cell is in the window.</summary>
    protected static Vector2 PixelOf(Vector2 cell)
    {
        var place = View.ConvertRackCoordToViewport(cell);
        return new Vector2(place.X, place.Y) * Screen.Size;
    }

    protected static string Plain(int width, int height) => string.Join(' ', Enumerable.Repeat(new string('R', width), height));
}

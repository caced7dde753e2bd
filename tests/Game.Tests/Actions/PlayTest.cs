using System.Numerics;
using Stage;

namespace CoreRack.Tests;

/// <summary>A test that plays a level as the game does: by touching its board and letting time pass.</summary>
public abstract class PlayTest : BoardTest
{
    protected const int LongestTurn = 6000;

    private HashSet<RackPiece> _known = [];

    protected PlayTest() => TestData.FillFromContent();

    protected static Rack Rack => GameSession.Rack!;

    /// <summary>
    /// Begins a level. Its board is drawn from the top row down, with a letter for each fruit, "-" for an empty cell and "."
    /// for none.
    /// </summary>
    protected Rack Play(string drawing, string script = "lose = Moves 20", int seed = 1)
    {
        var rows = string.Concat(drawing.Split(' ').Select(static row => $"row = {row}\n"));
        return PlayScript($"{rows}new = bgorvy\nlumaraLevel = false\n{script}", seed);
    }

    /// <summary>Begins a level that is written out whole.</summary>
    protected Rack PlayScript(string script, int seed = 1)
    {
        var parameters = new LevelLoadParameters { OverrideRackDef = script };
        parameters.SetLevel(new ProtoArcadeLevel { name = "Drawn" }, seed);
        LevelScript.Instance.ClearCachedLevel(); // all of them have that name
        new SceneObject("Session").Add<GameSession>().CreateRackForLevel(parameters);
        Rack.GamePing += static (_, _) => { }; // the end is said to a listener only
        RackNotifications.Shown.RaiseRackLoaded();
        _known = [.. Rack.PieceManager.RackPiecesList.OfType<RackPiece>()];
        Rest();
        return Rack;
    }

    /// <summary>Until the player can move, or the game is over.</summary>
    protected void Rest()
    {
        var ticks = 0;
        do
        {
            Tick();
            if (++ticks > LongestTurn)
                throw new TimeoutException(
                    "The board doesn't come to rest: " + string.Join(", ", Rack.ActionManager.activeActions) + string.Concat(TakeErrors()));
        }
        while (!Rack.HasPingedGameOver && (!GameSession.RackView!.CanMove || Rack.RackIsBusy(0)));
    }

    /// <summary>Swaps two neighbours and waits for the end of the turn.</summary>
    protected void Swap(Vector2 from, Vector2 to)
    {
        Touch(from, to);
        Rest();
    }

    protected static void Touch(params Vector2[] cells)
    {
        foreach (var cell in cells) Rack.InputTouch((int)cell.X, (int)cell.Y);
        Rack.InputAccept();
    }

    /// <summary>The board as it was drawn; "*" is a piece that has come since.</summary>
    protected string Draw() => string.Join(' ',
        Enumerable.Range(0, Rack.Height).Reverse().Select(y => string.Concat(Enumerable.Range(0, Rack.Width).Select(x => Draw(new Vector2(x, y))))));

    private char Draw(Vector2 cell) =>
        !Rack.IsCoordPlayable(cell) ? '.' : Rack.GetPiece(cell) is not { } piece ? '-' : !_known.Contains(piece) ? '*' : (char)('a' + piece.FoodIndex);
}

using System.Numerics;
using Stage;

namespace CoreRack.Tests;

/// <summary>A test with levels written as scripts and boards drawn as text.</summary>
public abstract class LevelTest : BoardTest
{
    /// <summary>Six fruit colours, and nothing else that a script needs.</summary>
    private const string Colors = "new = bgorvy\n";

    protected static RackDef Read(string script, ProtoArcadeLevel? level = null) => RackScript.TryParse(script).CreateRackDef(level);

    /// <summary>
    /// A board with one fruit for each small letter, the top row first. A capital is a frozen one, "#" something that stays
    /// where it is, "-" an empty cell, "+" one that pieces fall
    /// through, "." no cell.
    /// </summary>
    protected static Rack Board(string drawing, string script = "")
    {
        var rows = drawing.Split(' ', '\n');
        var definition = Read(
            Colors + string.Concat(rows.Select(row => $"row = {new string([.. row.Select(sign => sign is '.' or '+' ? sign : 'R')])}\n")) + script);
        var rack = BareBoard();
        GameSession.RackView = rack.Object.Add<RackView>();
        rack.RackDef = definition;
        rack.Size = new Vector2(definition.Width, definition.Height);
        rack.PieceManager = rack.Object.AddChild("Pieces").Add<RackPieceManager>();
        rack.PieceManager.PieceArray.InitArray(definition.Width, definition.Height);
        rack._cellArray.InitArray(definition.Width, definition.Height);
        definition.Initialize();
        definition.WinLose.Initialize(rack);
        definition.TargetManager.SetupTargets(rack);
        rack.ColorSet.Duplicate(definition.ColorSet);
        rack.Progress = new RackProgress(definition);
        rack.CreatePanels(definition);
        foreach (var coord in definition.GetPlayableCoords()) rack.CreateCell(coord, definition.CellMap[coord]._startType);
        for (var row = 0; row < rows.Length; row++)
        {
            for (var x = 0; x < rows[row].Length; x++) Put(rack, new Vector2(x, rows.Length - 1 - row), rows[row][x]);
        }

        definition.CascadeManager.SetupRack(rack);
        rack.SetupCellNeighbors(false);
        return rack;
    }

    protected static RackPiece? Put(Rack rack, Vector2 coord, char sign)
    {
        if (sign is '-' or '.' or '+') return null;
        var piece = new DrawnFruit(
            char.ToLowerInvariant(sign), isFixed: sign == '#', frost: char.IsAsciiLetterUpper(sign) ? 1 : 0)
        { Position = coord, _rack = rack };
        rack.PieceManager.PieceArray.Set(coord, piece);
        return piece;
    }

    protected static string Draw(Vector2 coord) => $"{coord.X},{coord.Y}";

    private sealed class DrawnFruit : RackPieceFruit
    {
        public DrawnFruit(char color, bool isFixed, int frost)
        {
            FoodIndex = isFixed ? -1 : color - 'a';
            ClassName = "fruit";
            _isMatchable = _isSwappable = _isCascadable = !isFixed;
            _frostCount = frost;
            _scoreMultiplier = 1;
        }

        public override string GetID() => "fruit";
        public override int CollectableValue() => 1;
    }
}

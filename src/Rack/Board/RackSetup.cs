/*
 * Turns a level definition into a board that is ready for play. SetupFromRackDef runs the steps
 * between BeginSetup and EndSetup: rules, size, targets, cells with their pieces, cascades, win
 * and lose conditions, bonuses, and a last pass of the features. The steps read the level through
 * Rack.RackDef, so none of them works before it is assigned.
 */
namespace CoreRack;

/// <summary>Fills a new board from its level. Features count on the order: each step finds what the ones before have placed.</summary>
public sealed class RackSetup(Rack rack)
{
    public Rack Rack { get; } = rack;

    public RackDef RackDef => Rack.RackDef;

    public void SetupFromRackDef(RackDef rackDef)
    {
        Rack.BeginSetup();
        // The setter also builds Dimension and the match tables and ties the level to this board,
        // so it precedes all that reads them.
        Rack.RackDef = rackDef;
        SetupRules();
        SetupBoardCells();
        RackDef.TargetManager.SetupTargets(Rack);
        SetupRackPieces();
        RackDef.CascadeManager.SetupRack(Rack);
        SetupWinLose();
        SetupBonuses();
        PostSetupRackPieces();
        Rack.CalculateWinLoseAndScore();
        Rack.EndSetup();
    }

    public void SetupRules()
    {
        Rack.DefaultInputMode = RackDef.Rules.InputMode;
        RackDef.Rules.InitialRackSetup = RackDef.Rules.SetupRules;
        Rack.Notifications.RaiseStartLevel();
        Rack.Host.OnLevelStarted();
        Rack.Progress.Initialize();
        Rack.Progress.RackAi!.Initialize();
    }

    public void SetupBoardCells() => Rack.Size = new Vector2(RackDef.Width, RackDef.Height);

    public void SetupRackPieces()
    {
        // OutOfBounds gets no cell at all and Empty gets a cell without a piece; only the others
        // are kept for the passes below.
        var cells = new List<RackDefCell>(RackDef.CellMap.Count);
        foreach (var (coord, cell) in RackDef.CellMap)
        {
            if (cell._startType == RackDefCellType.OutOfBounds) continue;
            Rack.CreateCell(coord, cell._startType);
            if (cell._startType != RackDefCellType.Empty) cells.Add(cell);
        }

        // Fruit cells are filled first, so SetupRack of the features meets them. Other cells wait
        // until after it, and the null check below then leaves alone what a feature has placed.
        foreach (var cell in cells)
            if (cell._startType == RackDefCellType.Fruit) MakePiece(cell);
        foreach (var feature in RackDef.Features) feature.SetupRack(Rack);

        var fixedFruit = new List<(Vector2 Cell, int Color)>();
        var openCells = new List<Vector2>(cells.Count);
        foreach (var cell in cells)
        {
            if (cell._startType == RackDefCellType.FallThrough) continue;
            if (Rack.GetPiece(cell._coord) == null) MakePiece(cell);
            // Boxes, letters and stones keep what they have: with a fruit's colour they would match.
            if (Rack.GetPiece(cell._coord) is not { isPieceFruit: true } piece) continue;
            if (cell._startType == RackDefCellType.Fruit) fixedFruit.Add((cell._coord, piece.FoodIndex));
            else openCells.Add(cell._coord);
        }

        foreach (var feature in RackDef.Features) feature.LateSetupRack(Rack);
        // Without wanted matches or patterns, or without SetupRules at all, the pieces keep the
        // colours they were made with.
        if (RackDef.Rules.SetupRules is { Matches.Count: > 0 } or { Patterns.Count: > 0 }) ColorOpenCells(fixedFruit, openCells);
    }

    public void SetupWinLose()
    {
        Rack.TimerSecondsRemaining = RackDef.TimerInSeconds;
        Rack.WinLose.Prescan();
    }

    public void SetupBonuses()
    {
        foreach (var bonus in RackDef.Bonuses) Rack.Bonuses.AddBonus(bonus);
    }

    public void PostSetupRackPieces()
    {
        foreach (var feature in RackDef.Features) feature.PostSetupRack(Rack);
    }

    /// <summary>
    /// Only a Fruit cell hands on its own _typeIndex; any other passes -1.
    /// </summary>
    private void MakePiece(RackDefCell cell) =>
        Rack.MakeRackPiece(cell._coord, Rack.GetTargetAtPieceCoord(cell._coord), "", 0, true, RackPiece.SpecialType.NA,
            cell._startType == RackDefCellType.Fruit ? cell._typeIndex : -1, Rack.SugarChance(cell._coord));

    /// <summary>The level wants its board to begin with certain matches or chances.</summary>
    private void ColorOpenCells(List<(Vector2 Cell, int Color)> fixedFruit, List<Vector2> openCells)
    {
        var ai = Rack.Progress.RackAi!;
        ai.SetupFromList(fixedFruit, openCells, null);
        var colors = Rack.isDragOnlyLevel() ? ai.SolveInitialScreenUseHopper() : ai.SolveInitialScreen();
        // colors[i] belongs to openCells[i], so a skipped cell must still use up its index. The
        // piece is fetched again because LateSetupRack has run since the list was made.
        for (var i = 0; i < openCells.Count; i++)
        {
            if (Rack.GetPiece(openCells[i]) is not { isPieceFruit: true } piece) continue;
            piece.FoodIndex = colors[i];
            piece.RackTarget = Rack.FindTargetForScoring(piece); // it came with that of its first colour
        }
    }
}

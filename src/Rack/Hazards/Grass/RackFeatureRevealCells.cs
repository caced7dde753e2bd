/*
 * Takes the cells and pieces under the grass target off the board at setup and keeps them until
 * they are revealed. PostSetupRack fills the two lists of what was removed, and the queries about
 * hidden cells work only while cells are held there. StartsNow says once that the goal is reached;
 * RackActionRevealCells later calls DoRevealCells, which puts everything back and empties the
 * lists. Initialize must run before each level, since it clears this state and listens for two
 * signals that are each answered once.
 */
namespace CoreRack;

/// <summary>
/// A part of the board lies under tall grass: its cells are taken off the board as the level begins. When enough has been collected for the grass, it is
/// mown, and all of it comes back at once with what stood there.
/// </summary>
public sealed class RackFeatureRevealCells(RackDef rackDef) : RackFeature(rackDef)
{
    public const string AVATAR_NAME = "grass";
    public const string NewExpandHudSystemTemplatePath = "VignettePrefabs/GameBoardExpansionTemplate";

    private const string ColorOfGrass = "Clear";

    /// <summary>
    /// Also serves as the sign that something is hidden: once it is empty, IsHidden and the queries
    /// built on it are false.
    /// </summary>
    private readonly List<RackCell> _cellRemovedList = [];
    /// <summary>
    /// Has an entry for each place of the area, with null where nothing stood. The order is that of
    /// removal, column by column with y rising, and the pieces come back in it.
    /// </summary>
    private readonly OrderedDictionary<Vector2, RackPiece?> _rackPiecesRemoved = [];
    private bool _hasStarted;

    /// <summary>How many hidden pieces are frozen.</summary>
    public int FrostPiecesUnderReveal { get; private set; }

    /// <summary>What stands on the hidden cells, if anything does.</summary>
    public IReadOnlyDictionary<Vector2, RackPiece?> RackPiecesRemoved => _rackPiecesRemoved;

    public override bool IsEnabled => _rackDef.TargetManager.TargetDefs.Exists(static target => target._avatar == AVATAR_NAME);

    private bool IsHidden => _cellRemovedList.Count > 0;

    public override void Initialize()
    {
        ClearCellsRemoved();
        _rackPiecesRemoved.Clear();
        rack.SludgeIgnoreList.Clear(); // the last level may have been left in the middle of a turn
        FrostPiecesUnderReveal = 0;
        _hasStarted = false;
        rack.Notifications.CreateAvatars += OnCreateAvatars;
        rack.Notifications.RackTransitionInCompleted += OnRackTransitionInComplete;
    }

    public override void Unload()
    {
        rack.Notifications.CreateAvatars -= OnCreateAvatars;
        rack.Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        if (_rackDef.TargetManager.TargetDefs.Find(static target => target._avatar == AVATAR_NAME) is not { } grass) yield break;
        var end = grass._coord + grass._size;
        // The end is the first column or row after the grass: on a board 9 wide, grass at 5 with
        // size 4 ends at 9 and fits, while size 5 ends at 10 and doesn't.
        if (!(grass._coord is { X: >= 0, Y: >= 0 } && grass._size is { X: >= 1, Y: >= 1 } && end.X <= _rackDef.Width && end.Y <= _rackDef.Height))
        {
            yield return new LevelFault($"target.{grass._name}.size", "grass grows on the board, not beyond it");
            yield break;
        }

        if (script.GetScriptCharPoints("bigMover", '.').Exists(point => point.Key != '.' && IsCovered(point.Value)))
            yield return new LevelFault("bigMover", "it can't go under the grass, nor come out of it");

        bool IsCovered(Vector2 cell) => cell.X >= grass._coord.X && cell.Y >= grass._coord.Y && cell.X < end.X && cell.Y < end.Y;
    }

    public override void PostSetupRack(Rack rack) => RemoveTargetCells(rack);

    public static RackTarget? GetTarget(Rack rack) => rack.OrNull()?.Targets?.Find(static target => target.AvatarName == AVATAR_NAME);

    /// <summary>Enough has been collected, and the level still goes on: the board grows, whether somebody looks or not. True once.</summary>
    public bool StartsNow()
    {
        // A goal of 0 never starts the reveal, although nothing remains of it. A level that is
        // over or about to be won keeps its grass.
        if (_hasStarted
            || !IsHidden
            || !rack.Exists()
            || GetTarget(rack) is not { Goal: > 0, Remaining: 0 }
            || rack.WinLose.IsOver
            || rack.WinLose.IsWinPending())
            return false;
        // Set before the signal goes out, so that a handler that asks again gets false.
        _hasStarted = true;
        rack.SkipEndOfTurnImpactText = true;
        rack.Notifications.RaiseStartBunnies();
        return true;
    }

    /// <summary>
    /// False again after the reveal, although the target still has its place and size.
    /// </summary>
    public bool IsInRevealCell(Vector2 cell) => Contains(cell, 0, 0, 0, 0);

    /// <summary>Whether a rope (0 level, 1 upright) or the knot of ropes at a cell's lower right corner lies in the hidden area or on its edge.</summary>
    public bool WithinRevealCellBounds(Vector2 coord, int direction) => (RackFeatureCellDivider.EDirection)direction switch
    {
        RackFeatureCellDivider.EDirection.Vertical => Contains(coord, 1, 0, 0, 0),
        RackFeatureCellDivider.EDirection.Horizontal => Contains(coord, 0, 0, 0, 1),
        _ => Contains(coord, 1, 0, 0, 1),
    };

    /// <summary>
    /// True for an empty place under the grass as well, since null is noted there.
    /// </summary>
    public bool IsPieceRemoved(Vector2 coord) => _rackPiecesRemoved.ContainsKey(coord);

    /// <summary>
    /// Drops the cells without giving them back, and with them the hidden state. DoRevealCells
    /// calls it only when they are on the board again.
    /// </summary>
    public void ClearCellsRemoved() => _cellRemovedList.Clear();

    /// <summary>Gives the board its cells and pieces back.</summary>
    public List<Vector2> DoRevealCells()
    {
        // The cells return before the pieces, which need something to stand on.
        foreach (var cell in _cellRemovedList)
        {
            cell.Hidden = false;
            rack.AddRackCell(cell.Position, cell);
            rack.SludgeIgnoreList.Add(cell.Position);
            rack.Signs.RaiseCellRevealed(cell);
        }

        foreach (var (cell, piece) in _rackPiecesRemoved)
        {
            if (piece != null) PutBack(rack, cell, piece);
            rack.RackDef.GetFeature<RackFeatureMud>()?.OnRevealed(cell);
        }

        // Places, not pieces, are subtracted: for an area of 12 places with 10 cells the count
        // changes by 10 - 12 = -2, and where each place had a cell by 0.
        rack.PieceManager.FullRackPieceCount += _cellRemovedList.Count - _rackPiecesRemoved.Count;
        // Copied out now, because the next line empties the list that the signal and the caller
        // still need.
        List<Vector2> revealed = [.. _cellRemovedList.Select(static cell => cell.Position)];
        ClearCellsRemoved();
        _rackPiecesRemoved.Clear();
        FrostPiecesUnderReveal = 0;
        rack.Signs.RaiseCellsRevealed(revealed);
        rack.CascadeManager.RevealCellsNoDropColumns.Clear();
        return revealed;
    }

    private static void PutBack(Rack rack, Vector2 cell, RackPiece piece)
    {
        // A piece that already stands on the cell is not overwritten.
        if (!rack.PieceManager.HasValidPiece(cell)) rack.PieceManager.AddRackPiece(cell, piece);
        if (!piece.IsThere)
        {
            // A piece without a colour of its own gets a random one now, before it is shown.
            if (rack.ColorSet.GetColorHintName(piece.FoodIndex) == ColorOfGrass) piece.FoodIndex = rack.ColorSet.GetRandomColor(rack, false, false);
            rack.Show(piece);
        }

        if (piece.isPieceClear) piece.RackTarget = rack.FindTargetForScoring(piece);
    }

    /// <param name="left">So many columns more count on the left, and so on.</param>
    private bool Contains(Vector2 cell, int left, int right, int below, int above)
    {
        if (!IsEnabled || !IsHidden || GetTarget(rack) is not { } target) return false;
        var (min, size) = (target.Position, target.Size);
        // Both ends are included: an area from column 3 with size 2 covers 3 and 4. One more on
        // the left takes in column 2, whose upright rope runs along the edge of the area.
        return cell.X >= min.X - left && cell.X <= min.X + size.X - 1 + right && cell.Y >= min.Y - below && cell.Y <= min.Y + size.Y - 1 + above;
    }

    private void RemoveTargetCells(Rack rack)
    {
        if (!IsEnabled || GetTarget(rack) is not { } target) return;
        for (var x = (int)target.Position.X; x < target.Position.X + target.Size.X; x++)
        {
            // Read before the column loses its cells, so that the comparison below still goes by
            // the whole board.
            var top = rack.GetTopRow(x);
            for (var y = (int)target.Position.Y; y < target.Position.Y + target.Size.Y; y++)
            {
                var place = new Vector2(x, y);
                if (rack.GetCell(place) is { } cell)
                {
                    cell.Hidden = true;
                    _cellRemovedList.Add(cell);
                    // The cell object itself is kept in the list, so what it holds comes back with
                    // it.
                    rack._cellArray.Set(place, null);
                    // Noted only where the grass reaches the top of the column; DoRevealCells
                    // clears these columns again.
                    if (y == top) rack.CascadeManager.RevealCellsNoDropColumns.Add(x);
                }

                var piece = rack.GetPiece(place);
                // Noted before the piece is taken off the board, and PutBack later shows this same
                // object again.
                _rackPiecesRemoved[place] = piece;
                if (piece == null) continue;
                if (piece.RawFrostCount > 0) FrostPiecesUnderReveal++;
                rack.PieceManager.RemoveAndDestroyPiece(piece, "");
            }
        }
    }

    private void OnCreateAvatars()
    {
        // Stops listening at once, so the grass is put up one time per level; Initialize listens
        // anew. Unload may take the handler off again, which then does nothing.
        rack.Notifications.CreateAvatars -= OnCreateAvatars;
        // Shown at the origin; GameBoardExpansionView moves itself to the target's position.
        if (IsEnabled) rack.Signs.RaiseThingShown(NewExpandHudSystemTemplatePath, Vector3.Zero);
    }

    private void OnRackTransitionInComplete()
    {
        rack.Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        if (IsEnabled && rack.OrNull() is { IsBonusRack: false }) rack.Host.Hud?.SetGrassUI();
    }
}

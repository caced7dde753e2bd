/*
 * Gives a line from a super crate a single blast splitter and keeps it in step with the selection
 * as cells join and leave. TakeSpecial strips the newest piece of its own splitter or prized fruit
 * and records them by cell; GiveBackSpecials restores those whose cells have left the line, or all
 * of them on refusal. Both take the blast splitter off first, because it sits on a piece of the
 * line like any other splitter.
 */
namespace CoreRack;

/// <summary>
/// A line from a super crate gathers the specials on its way into one blast at its end. What they were is remembered: whoever goes back finds them again.
/// </summary>
public sealed partial class RackInputDragState
{
    private const int LengthOfSpecial = 4;

    private readonly Dictionary<Vector2, SplitterModifier.DirectionEnum> _removedSplitters = [];
    private readonly HashSet<Vector2> _removedPrizedFruit = [];
    private SplitterModifier? _superCrateSplitter;

    private int CrateCount => Selection.Points.Count(point => rack.GetPiece(point) is { isPieceSuperCrate: true });

    private void TakeSpecial()
    {
        RemoveSuperCrateSplitter();
        if (Selection.Last is { } last)
        {
            if (last.GetSplitter is { } splitter)
            {
                _removedSplitters.TryAdd(last.Position, splitter.Direction);
                Remove(last, splitter);
            }

            if (last.isPiecePrizedFruit)
            {
                Replace(last, RackPiece.SpecialType.NA);
                _removedPrizedFruit.Add(last.Position);
            }
        }

        AddSuperCrateSplitter();
    }

    /// <summary>To the cells that are no longer in the line, or to all of them.</summary>
    private void GiveBackSpecials(bool isRefused)
    {
        RemoveSuperCrateSplitter();
        foreach (var cell in _removedPrizedFruit.Where(cell => isRefused || !Selection.Contains(cell)).ToArray())
        {
            if (rack.GetPiece(cell) is { } piece) Replace(piece, RackPiece.SpecialType.PrizedFruit);
            _removedPrizedFruit.Remove(cell);
        }

        // Splitters come after prized fruit: a cell may have held both, and Replace puts a new
        // piece there, which would lack a splitter given back earlier. The array copy lets the
        // loop remove entries as it goes.
        foreach (var (cell, direction) in _removedSplitters.Where(removed => isRefused || !Selection.Contains(removed.Key)).ToArray())
        {
            if (rack.GetPiece(cell) is { } piece) piece.AddSplitter(direction, false, false);
            _removedSplitters.Remove(cell);
        }
    }

    /// <summary>It fires across the last step of the line, the wider the longer the line is.</summary>
    private void AddSuperCrateSplitter()
    {
        if (Selection.Count < 2 || Selection.Last is not { isPieceDrop: false } last || Selection.NextToLast is not { } before) return;
        // Each special taken counts 4 more, and super crates count nothing: a crate, three fruit
        // and one taken splitter give 4 + 4 - 1 = 7. A crate with one plain fruit gives 1, which
        // brings no blast.
        var length = Selection.Count + LengthOfSpecial * (_removedSplitters.Count + _removedPrizedFruit.Count) - CrateCount;
        if (length == 1) return;
        var step = last.Position - before.Position;
        var direction = step switch
        {
            { X: 0 } => SplitterModifier.DirectionEnum.Horizontal,
            { Y: 0 } => SplitterModifier.DirectionEnum.Vertical,
            _ when step.X * step.Y > 0 => SplitterModifier.DirectionEnum.DiagonalDownRight,
            _ => SplitterModifier.DirectionEnum.DiagonalUpRight,
        };
        // When the line ends on a crate, the piece before it carries the splitter.
        _superCrateSplitter = (last.isPieceDragger ? before : last).AddSplitter(direction, false, true);
        if (_superCrateSplitter != null) _superCrateSplitter.SuperCrateLength = length;
    }

    private void RemoveSuperCrateSplitter()
    {
        if (_superCrateSplitter is { RackPieceParent: { } piece }) Remove(piece, _superCrateSplitter);
        _superCrateSplitter = null;
    }

    private static void Remove(RackPiece piece, SplitterModifier splitter)
    {
        piece.RemoveSplitterModifier(false);
        piece.RemoveModifier(splitter);
    }

    private void Replace(RackPiece old, RackPiece.SpecialType type)
    {
        // Read from the old piece and set on the new one, so that the cell keeps its frost through
        // the exchange.
        var frost = old.FrostCount;
        if (rack.PieceManager.MakeRackPiece(
            old.Position, old.RackTarget, old.isPieceBomb ? "bomb" : type == RackPiece.SpecialType.NA ? "fruit" : "", 0, true, type, old.FoodIndex,
            0) is not { } piece)
            return;
        piece.FrostCount = frost;
        rack.Show(piece);
    }
}

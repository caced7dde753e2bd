/*
 * Builds and caches the pattern sets together with the work tables for choosing colours. For makes
 * a key of the rack's row shift and its square rule, and constructs an instance only if none is
 * stored under it. Racks with equal keys get the same instance, so they share its patterns, Board
 * and ColorTrials.
 */
namespace CoreRack;

/// <summary>All patterns for boards with rows of one length. They are made once for all levels that share it.</summary>
public sealed class PatternSets
{
    /// <summary>
    /// HasSquares belongs to the key because SquarePattern adds nothing when squares don't match,
    /// so the two cases need different sets.
    /// </summary>
    private static Dictionary<(int Shift, bool HasSquares), PatternSets> _made = [];

    public readonly PatternSet Splitter;
    public readonly PatternSet Dragger;
    public readonly PatternSet Barrel;
    public readonly PatternSet ThreeInRow;
    public readonly PatternSet ThreeInRowDrag;
    public readonly PatternSet Square;

    public readonly PatternSet SplitterInPlace;
    public readonly PatternSet DraggerInPlace;
    public readonly PatternSet BarrelInPlace;
    public readonly PatternSet ThreeInRowInPlace;
    public readonly PatternSet TwoInRowInPlace;
    public readonly PatternSet SquareInPlace;

    // Their tables are large, and nothing in them outlasts a refill.
    internal readonly AiBoard Board = new();
    internal readonly ColorTrials ColorTrials;

    private PatternSets(Rack rack)
    {
        var dimension = rack.Dimension;
        // The row length comes from the rack that first asks for this key; later racks reuse the
        // object as it is.
        ColorTrials = new ColorTrials(dimension.kMaxGridWidth);
        (Splitter, Dragger, Barrel) = (new SplitterPattern(dimension), new DraggerPattern(dimension), new BarrelPattern(dimension));
        (ThreeInRow, ThreeInRowDrag, Square) = (new ThreeInRowPattern(dimension), new ThreeInRowDragPattern(dimension), new SquarePattern(rack));
        (SplitterInPlace, DraggerInPlace, BarrelInPlace) = (new SplitterInPlace(dimension), new DraggerInPlace(dimension), new BarrelInPlace(dimension));
        (ThreeInRowInPlace, TwoInRowInPlace, SquareInPlace) = (new ThreeInRowInPlace(dimension), new TwoInRowInPlace(dimension), new SquareInPlace(dimension));
    }

    public static PatternSets For(Rack rack)
    {
        var key = (rack.Dimension.kColumnSizeShift, rack.isSquareMatchEnabled);
        if (!_made.TryGetValue(key, out var sets)) _made.Add(key, sets = new PatternSets(rack));
        return sets;
    }
}

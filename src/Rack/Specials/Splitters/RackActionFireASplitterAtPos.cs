/*
 * Fires a line blast by building temporary pieces, one for each position, that carry a splitter
 * and go into one common match. DoAction makes these carriers, lets RackActionProcessMatches work
 * through the match, waits for it and then destroys them. The settings travel from QueueAction to
 * InitParams as an array that is read by index, so the order on both sides has to agree.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Fires a line blast from a place: pieces that stand on no cell carry its splitters and are gone afterwards.</summary>
public sealed class RackActionFireASplitterAtPos : RackAction
{
    private const float AtOnce = 0.01f;

    private SplitterAtPosContext _context;
    private bool _doCollapse;

    public static RackActionFireASplitterAtPos? QueueAction(Rack rack, RackAction? parentAction, SplitterAtPosContext context, bool doCollapse) =>
        rack.Exists() ? rack.ActionManager.QueueAction<RackActionFireASplitterAtPos>(parentAction, context, doCollapse) : null;

    public override void InitParams(object?[] args)
    {
        _context = (SplitterAtPosContext)args[0]!;
        _doCollapse = (bool)args[1]!;
    }

    protected override IEnumerator DoAction()
    {
        PieceMatch? match = null;
        var carriers = new List<RackPiece>();
        foreach (var position in GetPositions())
        {
            var carrier = MakeCarrier(position);
            carriers.Add(carrier);
            if (match == null) match = new PieceMatch(carrier);
            else match.AddPiece(carrier);
            if (rack.GetPiece(position) is { } piece) piece.MinimumPopDelay = AtOnce;
        }

        // With a width of 1 and the original position ignored, a vertical or horizontal blast has
        // no positions and so no match. The carriers must outlive this wait, because the match
        // refers to them.
        if (match != null) yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(rack, this, [match], _doCollapse, false, false, true));
        foreach (var carrier in carriers) carrier.Destroy(0);
        OnActionComplete();
    }

    /// <summary>
    /// A vertical blast is widened along x and a horizontal one along y, so that its lines lie side
    /// by side.
    /// </summary>
    private IEnumerable<Vector2> GetPositions() => _context.OriginalDirection switch
    {
        SplitterModifier.DirectionEnum.Vertical => GetLines(Vector2.UnitX),
        SplitterModifier.DirectionEnum.Horizontal => GetLines(Vector2.UnitY),
        SplitterModifier.DirectionEnum.Cross => [_context.OriginalPosition, .. GetLines(Vector2.UnitY), .. GetLines(Vector2.UnitX)],
        _ => [_context.OriginalPosition],
    };

    private IEnumerable<Vector2> GetLines(Vector2 across)
    {
        var half = _context.OriginalWidth / 2;
        for (var line = -half; line <= half; line++)
            if (line != 0 || !_context.IgnoreOriginalPosition) yield return _context.OriginalPosition + across * line;
    }

    private RackPiece MakeCarrier(Vector2 position)
    {
        var original = _context.OriginalPiece;
        var type = original == null ? RackPiece.SpecialType.NA : RackPiece.GetSpecialTypeForPieceType(original.ClassName);
        var carrier =
            rack.MakeRackPiece(Vector2.Zero, null, original?.GetID() ?? "generic", 0, false, type, original?.FoodIndex ?? _context.OriginalFoodIndex, 0)!;
        rack.Show(carrier);
        carrier.IsFlying = true;
        carrier.Position = position;
        carrier.DisablePopAdjacent();
        carrier.AddSplitter(_context.OriginalDirection, true, true);
        // AddSplitter adds nothing to a piece whose IsThere is false, hence the check.
        if (carrier.GetSplitter is { } splitter)
        {
            splitter.popDelayOverride = _context.SplitterPopDelay;
            splitter.ignoreBlockers = _context.SplitterIgnoreBlocker;
            // Takes off the arrows alone; the modifier stays with the values set above.
            if (_context.HideSplitterMarker) carrier.RemoveSplitterModifier(false);
        }

        carrier.Hide();
        carrier.WasFinalCollectableValueTaken = true;
        if (carrier is RackPiecePrizedFruit prized) prized.ExplosionDisabled = true;
        return carrier;
    }
}

using System.Collections;

namespace CoreRack;

/// <summary>A sweet of the sugar machines goes off, each in its own way.</summary>
public sealed partial class RackActionConsumeSMBomb : RackActionBaseFruitUtil
{
    private const float TicksPerSecond = 60;
    private const float ShrinkTime = 0.3f;

    private RackPiece? _piece;

    public override void InitParams(object?[] args) => _piece = args is [RackPiece piece, ..] ? piece : null;

    protected override IEnumerator DoAction()
    {
        yield return _piece switch
        {
            RackPieceSMBomb bar => Stretch(bar),
            RackPieceSMGiantBomb ball => Smash(ball),
            RackPieceSMSplitter tube => Erupt(tube),
            RackPieceSMPlasmaCandy drop => Burst(drop),
            _ => null,
        };
        OnActionComplete();
    }

    private static WaitForSeconds WaitTicks(string setting) => new((float)CoreRackSettings.GetSetting(setting) / TicksPerSecond);

    /// <summary>What it hits at once pops together.</summary>
    private PieceMatch? Hit(PieceMatch? match, RackPiece piece)
    {
        piece.WasSMBoostTriggered = true;
        if (match == null) return new PieceMatch(piece);
        match.AddPiece(piece);
        return match;
    }

    private bool IsValidPiece(RackPiece? piece) =>
        piece != null
        && piece != _piece
        && piece is { IsVisibleFruit: true, isPieceDragger: false, isPieceDrop: false, isPieceSlingShotDragger: false, IsPieceRockBuster: false }
        && !(CoreRackSettings.SupersTriggerFromSwapOnly && (piece.isPieceBarrel || piece.isPiecePaintFruit));

    /// <summary>Cuts the ropes of these cells and hits what stands there; jam goes along.</summary>
    private void Blast(Vector2 center, IEnumerable<Vector2> offsets, RackActionConsumeRope.CellDividerConsumeType ropes, bool spreads)
    {
        PieceMatch? match = null;
        var cells = new List<Vector2>();
        foreach (var offset in offsets)
        {
            var cell = center + offset;
            ConsumeRope(cell, ropes);
            if (rack.GetPiece(cell) is not { } piece || !IsValidPiece(piece)) continue;
            cells.Add(cell);
            match = Hit(match, piece);
        }

        Pop(match, spreads ? (center, cells) : null);
    }

    private void Pop(PieceMatch? match, (Vector2 Center, List<Vector2> Cells)? spread = null)
    {
        if (spread is var (center, cells)) rack.Notifications.RaiseCheckSpreadAtPositions(center, cells, false);
        if (match != null) RackActionProcessMatches.QueueAction(rack, this, [match], false, false, false, true);
    }

    private void ConsumeRope(Vector2 cell, RackActionConsumeRope.CellDividerConsumeType ropes, float popDelay = 0) =>
        RackActionConsumeRope.QueueAction(rack, null, ropes, cell, -Vector2.One, false, popDelay);

    /// <summary>The ground under it feels it, too.</summary>
    private void ClearGround(RackPiece piece)
    {
        rack.PopCellMud(piece.Position);
        RackActionUpdatePathTiles.QueueAction(rack, this, piece);
        ConsumeRope(piece.Position, RackActionConsumeRope.CellDividerConsumeType.AllSides);
    }

    private IEnumerator Leave(RackPiece piece)
    {
        yield return ShrinkAndDestroyFruit(piece, ShrinkTime, false, false);
        yield return WaitForAboveActionsToComplete();
    }

    /// <summary>A splitter that a line has reached fires across it: along it, everything goes already.</summary>
    private static void TurnSplitter(RackPiece piece, SplitterModifier.DirectionEnum from, SplitterModifier.DirectionEnum to)
    {
        if (piece.GetSplitter is not { } splitter || splitter.ActiveDirection != from) return;
        splitter.Direction = splitter.ActiveDirection = to;
        piece.TurnSplitterMark(to);
    }
}

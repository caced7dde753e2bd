/*
 * Clears a row, or a row and a column, by way of a splitter. InputTouch puts a splitter on the
 * touched piece as a preview and chooses its cell; InputAccept starts DeletePiece, which pops the
 * piece so that its splitter goes off. Boulders and frozen pieces carry no preview, so for them a
 * splitter is fired at the cell instead. lastSelectedPiece, bHadSplitter and splitterDirection
 * hold what Restore needs to undo the preview.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Clears the row of a piece; with a piece that carries a splitter, its column, too. The splitter shows on the piece before.</summary>
public sealed class RackInputRowClearState : RackInputPowerupState
{
    private RackPiece? lastSelectedPiece;
    private bool bHadSplitter;
    private SplitterModifier.DirectionEnum splitterDirection;

    public override bool IsInteractivePowerupMode() => true;

    public override void InputTouch(int x, int y)
    {
        var cell = new Vector2(x, y);
        if (!rack.AllowsTouch(cell, false) || !rack.isValidRowClearPiece(cell)) return;
        if (rack.GetPiece(cell) is not { } piece || piece == lastSelectedPiece) return;
        // The preview must be on the piece before Choose, which fires the power-up within the
        // call.
        ShowPreview(piece);
        rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Selection));
        Choose(cell);
        // Set only now, because ShowPreview has to restore the piece before.
        lastSelectedPiece = piece;
    }

    public override void InputCancel()
    {
        Restore();
        Points.Clear();
        rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Selection));
        ReturnToPlay();
    }

    public override void InputAccept() => StartWork(DeletePiece());

    private void ShowPreview(RackPiece piece)
    {
        Restore();
        if (piece.FrostCount > 0) return;
        var direction = SplitterModifier.DirectionEnum.Horizontal;
        bHadSplitter = piece.HasSplitter;
        if (piece.GetSplitter is { } own)
        {
            // The piece's own direction is kept for Restore: a piece with a horizontal splitter
            // shows a cross, and gets the horizontal one back when another piece is touched.
            splitterDirection = own.ActiveDirection;
            direction = SplitterModifier.DirectionEnum.Cross;
            RemoveSplitter(piece);
        }

        if (!piece.isPieceBoulder) AddSplitter(piece, direction);
    }

    private void Restore()
    {
        if (lastSelectedPiece == null) return;
        RemoveSplitter(lastSelectedPiece);
        if (bHadSplitter) AddSplitter(lastSelectedPiece, splitterDirection);
    }

    private void RemoveSplitter(RackPiece piece)
    {
        // The splitter is held here first, because it is still needed for the second call after
        // the first has taken it off.
        if (piece.GetSplitter is not { } splitter) return;
        piece.RemoveSplitterModifier(false);
        piece.RemoveModifier(splitter);
    }

    private void AddSplitter(RackPiece piece, SplitterModifier.DirectionEnum direction)
    {
        piece.AddModifier(new SplitterModifier(piece, direction));
        piece.MarkSplitter(direction);
        Notifications.RaiseNewSplitterPieceCreated(1, [piece.Position]);
    }

    private IEnumerator DeletePiece()
    {
        if (Points.Count > 0 && rack.GetPiece(Points[0]) is { } piece)
        {
            // True only for a part of a boulder that has a master, so the cast below can't fail.
            // The master has then been told of the hit, and only the row is left to clear.
            if (TryClearBoulderPart(piece))
            {
                FireSplitterAt(piece.Position, ((RackPieceBoulder)piece).BoulderColorIndex);
                yield return WaitForRest();
                QueueCollapse();
            }
            else if (piece.FrostCount < 1)
            {
                // Marked before the pop is queued. The splitter from the preview does the
                // clearing, so none is fired here.
                piece.WasPowerUpTriggered = true;
                Pop(piece);
            }
            else
            {
                // What is frozen shows no splitter and stays; the row is cleared around it.
                Points.Clear();
                rack.ClearCellIndicators();
                FireSplitterAt(piece.Position, piece.FoodIndex);
                yield return WaitForRest();
                QueueCollapse();
            }
        }

        // The board may have gone during the waits above. If it is still there, the turn is begun
        // and ended even when no piece was found in the cell.
        if (!rack.Exists()) yield break;
        DisablePause();
        BeginTurn();
        Notifications.RaiseNewCollapseTriggered();
        ReturnToPlay();
        rack.EndOfTurn(false, true);
        Points.Clear();
        rack.ClearCellIndicators();
    }

    /// <summary>
    /// Clears only along the row; a boulder's part passes its own colour index in place of a food
    /// index.
    /// </summary>
    private void FireSplitterAt(Vector2 cell, int foodIndex) =>
        RackActionFireASplitterAtPos.QueueAction(
            rack, null, new SplitterAtPosContext(cell, SplitterModifier.DirectionEnum.Horizontal, 1, foodIndex, null, false, false, 0, false), false);
}

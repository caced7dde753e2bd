/*
 * Plays one turn of the whirlpools handed to QueueAction, which are expected to be masters.
 * RotateWhirlpool and MoveWhirlpool change the board at once and return only the routine that
 * shows the slide, so the board is already in its new state while the pictures catch up. DoAction
 * lets all rotations end before the drift begins, and queues a collapse as its child before it
 * completes.
 */
using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>All whirlpools turn what they hold by one cell, and drift on.</summary>
public sealed class RackActionWhirlpool : RackActionBaseFruitUtil
{
    private const float RotateTime = .25f;
    private const float MoveTime = .5f;

    private List<RackPieceWhirlpool> whirlpoolList = [];

    public static RackActionWhirlpool? QueueAction(Rack rack, RackAction? parent, List<RackPieceWhirlpool> whirlpools) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionWhirlpool>(parent, whirlpools);

    public override void InitParams(object?[] args) => whirlpoolList = args[0] as List<RackPieceWhirlpool> ?? [];

    protected override IEnumerator DoAction()
    {
        // ConvertAll starts the rotation of every whirlpool before the loop waits for the first,
        // so they turn together and not one after another.
        foreach (var turn in whirlpoolList.ConvertAll(RotateWhirlpool)) yield return turn;
        // The edge of the rack isn't asked about here, because MoveWhirlpool tests it through
        // IsBlocked.
        foreach (var whirlpool in whirlpoolList)
            if (whirlpool.BlockedByPiece() || whirlpool.BlockedByDivider()) whirlpool.ChooseNewDirection();
        foreach (var move in whirlpoolList.ConvertAll(MoveWhirlpool)) yield return move;
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, true));
        OnActionComplete();
    }

    private CustomRoutine? RotateWhirlpool(RackPieceWhirlpool whirlpool)
    {
        rack.Notifications.RaiseAudio("RackWhirlpoolRotate");
        // Gathered before RotatePieces, while each piece is still held by the part whose tile has
        // the spread. Afterwards piece.Position is the new cell, which is what DoSpread gets.
        var spreading = whirlpool.Slaves.FindAll(static part => part.GetCapturedPiece() != null && part.HasSpreadOnTile())
            .ConvertAll(static part => part.GetCapturedPiece()!);
        var turned = whirlpool.RotatePieces();
        foreach (var piece in spreading) RackFeatureSpread.DoSpread(rack, piece.Position, this);
        rack.RackDef.GetFeature<RackFeatureJitterbugs>()?.MoveBugs(turned.Select(static turn => (turn.From, turn.Piece.Position)), 0);
        foreach (var (piece, _) in turned)
            if (piece.isPiecePath) RackActionUpdatePathTiles.QueueAction(rack, this, piece);
        return StartRoutine(CoreRackUtilityLibrary.SlidePieces(turned, RotateTime));
    }

    private CustomRoutine? MoveWhirlpool(RackPieceWhirlpool whirlpool)
    {
        // Whirlpools earlier in the list have moved since the directions were chosen, so the way
        // is tested again. A blocked one stays where it is and only turns towards its next way.
        if (whirlpool.IsBlocked())
        {
            whirlpool.ChooseNewDirection();
            return null;
        }

        rack.Notifications.RaiseAudio("RackWhirlpoolMove");
        var start = whirlpool.Position;
        // The order matters: the parts leave the board, the held pieces go back to their cells,
        // and only then does the square shift and capture anew. A master at (2,3) going right
        // frees (2,3) and (2,4), takes (3,3) and (3,4) again with other parts, and draws in (4,3)
        // and (4,4).
        whirlpool.RemoveWhirlpoolPieces();
        whirlpool.RestoreCapturedPieces();
        whirlpool.SetPosition(whirlpool.TargetPosition);
        whirlpool.CapturePieces();
        whirlpool.AddWhirlpoolPieces();
        if (whirlpool.BlockedByRackBounds()) whirlpool.ChooseNewDirection();
        return StartRoutine(Drift(whirlpool, start));
    }

    private IEnumerator Drift(RackPieceWhirlpool whirlpool, Vector2 start)
    {
        yield return CoreRackUtilityLibrary.SlidePieces([(whirlpool, start)], MoveTime);
        rack.Notifications.RaiseAudio("RackWhirlpoolIdle");
    }
}

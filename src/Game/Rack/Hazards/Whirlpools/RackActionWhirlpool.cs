using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>All whirlpools turn what they hold by one cell, and drift on.</summary>
public sealed class RackActionWhirlpool : RackActionBaseFruitUtil
{
    private const float RotateTime = .25f;
    private const float MoveTime = .5f;

    private List<RackPieceWhirlpool> whirlpoolList = [];

    public static RackActionWhirlpool? QueueAction(RackAction? parent, List<RackPieceWhirlpool> whirlpools) =>
        GameSession.Rack.OrNull()?.ActionManager.QueueAction<RackActionWhirlpool>(parent, whirlpools);

    public override void InitParams(object?[] args) => whirlpoolList = args[0] as List<RackPieceWhirlpool> ?? [];

    protected override IEnumerator DoAction()
    {
        foreach (var turn in whirlpoolList.ConvertAll(RotateWhirlpool)) yield return turn;
        foreach (var whirlpool in whirlpoolList)
            if (whirlpool.BlockedByPiece() || whirlpool.BlockedByDivider()) whirlpool.ChooseNewDirection();
        foreach (var move in whirlpoolList.ConvertAll(MoveWhirlpool)) yield return move;
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(this, true, 0, true));
        OnActionComplete();
    }

    private CustomRoutine? RotateWhirlpool(RackPieceWhirlpool whirlpool)
    {
        RackNotifications.RaiseAudio("RackWhirlpoolRotate");
        var spreading = whirlpool.Slaves.FindAll(static part => part.GetCapturedPiece() != null && part.HasSpreadOnTile()).ConvertAll(static part => part.GetCapturedPiece()!);
        var turned = whirlpool.RotatePieces();
        foreach (var piece in spreading) RackFeatureSpread.DoSpread(piece.Position, this);
        foreach (var (piece, _) in turned)
            if (piece.isPiecePath) RackActionUpdatePathTiles.QueueAction(this, piece);
        return StartRoutine(Slide(turned, RotateTime));
    }

    private CustomRoutine? MoveWhirlpool(RackPieceWhirlpool whirlpool)
    {
        if (whirlpool.IsBlocked())
        {
            whirlpool.ChooseNewDirection();
            return null;
        }

        RackNotifications.RaiseAudio("RackWhirlpoolMove");
        var start = whirlpool.Position;
        whirlpool.RemoveWhirlpoolPieces();
        whirlpool.RestoreCapturedPieces();
        whirlpool.SetPosition(whirlpool.TargetPosition);
        whirlpool.CapturePieces();
        whirlpool.AddWhirlpoolPieces();
        if (whirlpool.BlockedByRackBounds()) whirlpool.ChooseNewDirection();
        return StartRoutine(Slide([(whirlpool, start)], MoveTime));
    }

    /// <summary>Only what is seen of them: on the board they have their new places already.</summary>
    private static IEnumerator Slide(List<(RackPiece Piece, Vector2 From)> pieces, float seconds)
    {
        for (var time = 0f; time < seconds; time += Time.deltaTime)
        {
            Show(time / seconds);
            yield return null;
        }

        Show(1);

        void Show(float share)
        {
            foreach (var (piece, from) in pieces)
                if (piece.fruit.Exists()) piece.fruit.Object.LocalPosition = new Vector3(Vector2.Lerp(from, piece.Position, share), piece.fruit.Object.LocalPosition.Z);
        }
    }
}

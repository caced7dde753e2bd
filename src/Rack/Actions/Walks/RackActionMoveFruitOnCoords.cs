using System.Collections;

namespace CoreRack;

/// <summary>
/// A piece walks from cell to cell, to the piece at the end of its way. What it passes over is cleared behind it; or it changes places with it, and
/// both ends vanish when they meet.
/// </summary>
public class RackActionMoveFruitOnCoords : RackActionBaseFruitUtil
{
    private const float AboveOthers = -1.7f;
    private const float StepTime = 0.22f;

    protected List<Vector2>? _pathToAnimateOn;
    protected float _animTimePerSwap = StepTime;
    protected bool _animateSmoothly = true;

    /// <summary>The way, and if wanted the seconds of a step and whether the piece walks over the others: else it changes places with them.</summary>
    public static RackActionMoveFruitOnCoords? QueueAction(Rack rack, RackAction? parent, params object?[] args) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionMoveFruitOnCoords>(parent, args);

    public override void InitParams(object?[] args)
    {
        if (args.Length > 0 && args[0] is List<Vector2> path) _pathToAnimateOn = [.. path];
        if (args.Length > 1 && args[1] is float seconds) _animTimePerSwap = seconds;
        if (args.Length > 2 && args[2] is bool isSmooth) _animateSmoothly = isSmooth;
    }

    protected override IEnumerator DoAction()
    {
        if (_pathToAnimateOn is { Count: > 1 } path && rack.GetPiece(path[0]) is { } start && rack.GetPiece(path[^1]) is { } end)
        {
            rack.PieceManager.RemovePiece(start, "");
            if (_animateSmoothly) yield return WalkOver(path, start, end);
            else yield return ChangePlaces(path, start, end);
        }

        OnActionComplete();
    }

    protected virtual void OnPreAnimate(RackPiece start, RackPiece end) { }

    protected virtual void OnPostAnimate(RackPiece start, RackPiece end) { }

    /// <summary>Asked before each step.</summary>
    protected virtual bool CanMoveOnPath(RackPiece start, RackPiece end) => true;

    /// <summary>What is to be seen when the way is done.</summary>
    protected virtual IEnumerator HandleOutroSequence(RackPiece start, RackPiece end)
    {
        yield break;
    }

    /// <summary>After each step.</summary>
    protected virtual void OnPiecesMoved(RackPiece start, RackPiece end) { }

    /// <summary>Clears what stands on a part of the way, each piece when the one that walks has reached it.</summary>
    protected RackActionProcessMatches? ConsumeFruitOnPathPerInterval(List<Vector2> path, int startIndex, int endIndex)
    {
        if (startIndex < 1 || endIndex >= path.Count || endIndex < startIndex) return null;
        PieceMatch? match = null;
        var (delay, color) = (0f, -1);
        for (var i = startIndex; i <= endIndex; i++)
        {
            if (rack.GetPiece(path[i]) is not { } piece) continue;
            if (CoreRackSettings.SupersTriggerFromSwapOnly && (piece.isPieceBarrel || piece.isPiecePaintFruit)) continue;
            if (piece.Has(HitBy.Walkers))
            {
                if (piece.isPieceHay) piece.DisablePopAdjacent();
                if (piece.isPieceBarrel) piece.FoodIndex = color;
                else color = piece.FoodIndex;
                if (match == null) match = new PieceMatch(piece);
                else
                {
                    piece.PopDelay = piece.ForceTriggerInstantly ? 0 : delay;
                    match.AddPiece(piece);
                }

                if (piece.isPieceColorize) piece.ForceTriggerInstantly = true;
            }

            delay += _animTimePerSwap;
        }

        return match == null ? null : RackActionProcessMatches.QueueAction(rack, null, [match], false, false, false, false);
    }

    private IEnumerator WalkOver(List<Vector2> path, RackPiece start, RackPiece end)
    {
        OnPreAnimate(start, end);
        var clearing = ConsumeFruitOnPathPerInterval(path, 1, path.Count - 1);
        for (var i = 1; i < path.Count && CanMoveOnPath(start, end); i++)
        {
            CutRopes(start.Position);
            yield return CoreRackUtilityLibrary.SlideFruit(start, start.Position, path[i], _animTimePerSwap, AboveOthers);
            start.Position = path[i];
            OnPiecesMoved(start, end);
        }

        CutRopes(end.Position);
        yield return HandleOutroSequence(start, end);
        OnPostAnimate(start, end);
        yield return WaitForActionToComplete(clearing);
    }

    private IEnumerator ChangePlaces(List<Vector2> path, RackPiece start, RackPiece end)
    {
        var manager = rack.PieceManager;
        for (var i = 1; i < path.Count && CanMoveOnPath(start, end); i++)
        {
            manager.RemovePiece(start, "");
            if (rack.GetPiece(path[i]) is { } other)
            {
                manager.RemovePiece(other, "");
                CoreRackUtilityLibrary.SwapPiecePositions(start, other);
                manager.AddRackPiece(other.Position, other);
                StartRoutine(CoreRackUtilityLibrary.SlideFruit(other, path[i], other.Position, _animTimePerSwap, AboveOthers));
            }
            else
            {
                start.Position = path[i];
            }

            manager.AddRackPiece(start.Position, start);
            CoreRackUtilityLibrary.SetPosition(start, path[i], AboveOthers);
            yield return new WaitForSeconds(_animTimePerSwap);
        }

        StartRoutine(ShrinkAndDestroyFruit(start, _animTimePerSwap, false, false));
        StartRoutine(ShrinkAndDestroyFruit(end, _animTimePerSwap, false, false));
        yield return new WaitForSeconds(_animTimePerSwap);
        OnPostAnimate(start, end);
    }

    private void CutRopes(Vector2 cell) =>
        RackActionConsumeRope.QueueAction(rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, cell, -Vector2.One, true, 0);
}

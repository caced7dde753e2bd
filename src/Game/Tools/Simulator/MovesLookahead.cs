/*
 * Weighs each move by trying it on the running board. CalculateWeightsCoroutine plays a move
 * through DoMoveCoroutine, turns the recalculated win/lose value into a weight and undoes the move
 * before the next one. SetupMoves has to come first, since it makes the list that the coroutine
 * fills by index and GetWeights returns.
 */
using System.Collections;

/// <summary>Plays every move on the running board, sees how far it leads, and takes it back.</summary>
public sealed class MovesLookahead : MovesBase
{
    private const int FullProgress = 1000;
    private const float PauseAfterwards = 0.1f;

    public override void SetupMoves(List<AnalyzePotentialMoveInfo> moves)
    {
        _moves = moves;
        // One zero for each move, so a move that hasn't been tried yet weighs 0.
        _weights = [.. new int[moves.Count]];
    }

    public override List<int> GetWeights() => _weights;

    public override IEnumerator CalculateWeightsCoroutine()
    {
        var rack = GameSession.Rack!;
        var view = GameSession.RackView!;
        // Taken once and called after each move, so they all start from the same board.
        var undo = rack.GetUndo();
        var couldMove = view.CanMove;
        for (var i = 0; i < _moves.Count; i++)
        {
            yield return null;
            yield return TesselSimulator.Instance!.StartRoutine(DoMoveCoroutine(rack, view, _moves[i]));
            yield return null;
            // When the simulation has ended meanwhile, this move and the later ones keep the
            // weight 0.
            if (!TesselSimulator.IsSimulating) yield break;
            // The cast cuts off the fraction: 0.4567 becomes 456.
            _weights[i] = (int)(rack.WinLose.Recalculate() * FullProgress);
            undo();
            view.SetCanMoveForUndo(couldMove);
            yield return null;
        }
    }

    private static IEnumerator DoMoveCoroutine(Rack rack, RackView view, AnalyzePotentialMoveInfo move)
    {
        foreach (var point in move._motion)
        {
            rack.InputTouch((int)point.X, (int)point.Y);
            yield return null;
        }

        rack.InputAccept();
        yield return null;
        while (!view.CanMove && !rack.WinLose.IsOver) yield return null;
        while (rack.ActionManager.activeActions.Count > 0 || rack.ActionManager.HasQueueActions()) yield return null;
        yield return Wait.Seconds(PauseAfterwards);
    }
}

/*
 * Plays the opponent's path as a HandMoves sign and completes when that is over.
 * RackActionTheirTurn queues it beside its own steps, and outside a versus level nothing is
 * queued.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A finger shows the opponent's move.</summary>
public sealed class RackActionAnimateHand : RackAction
{
    private List<Vector2> _motionCoords = [];

    public static RackActionAnimateHand? QueueAction(Rack rack, RackAction? parent, List<Vector2> cells) =>
        rack.OrNull() is { IsInVersusLevel: true } ? rack.ActionManager.QueueAction<RackActionAnimateHand>(parent, cells) : null;

    public override void InitParams(object?[] args) => _motionCoords = args[0] as List<Vector2> ?? [];

    protected override IEnumerator DoAction()
    {
        // A single cell is no path, so the action then completes at once.
        if (_motionCoords.Count > 1) yield return rack.Signs.Play(new HandMoves(_motionCoords));
        OnActionComplete();
    }
}

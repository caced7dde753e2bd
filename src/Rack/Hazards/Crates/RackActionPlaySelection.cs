using System.Collections;

namespace CoreRack;

/// <summary>Clears some cells, each as a match of its own.</summary>
public sealed class RackActionPlaySelection : RackAction
{
    private List<Vector2>? _selectionList;

    /// <summary>It stays until all that comes of it is over.</summary>
    private bool _removeOnceComplete;

    public override void InitParams(object?[] args)
    {
        _selectionList = args[0] as List<Vector2>;
        _removeOnceComplete = args.Length > 1 && args[1] is true;
    }

    protected override IEnumerator DoAction()
    {
        if (_selectionList is { Count: > 0 } cells)
        {
            RackActionProcessMatches.QueueAction(rack, this, [.. cells.Select(rack.GetPiece).OfType<RackPiece>().Select(static piece => new PieceMatch(piece))], true, false, true, false);
            if (_removeOnceComplete) yield return WaitForAboveActionsToComplete();
        }

        OnActionComplete();
    }
}

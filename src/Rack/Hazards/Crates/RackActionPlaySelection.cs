using System.Collections;

namespace CoreRack;

/// <summary>Clears some cells, each as a match of its own.</summary>
/// <param name="removeOnceComplete">It stays until all that comes of it is over.</param>
public sealed class RackActionPlaySelection(List<Vector2> cells, bool removeOnceComplete = false) : RackAction
{
    public static RackActionPlaySelection? QueueAction(Rack rack, RackAction? parent, List<Vector2> cells, bool removeOnceComplete = false) =>
        rack.OrNull()?.ActionManager.Queue(new RackActionPlaySelection(cells, removeOnceComplete), parent);

    protected override IEnumerator DoAction()
    {
        List<PieceMatch> matches = [.. cells.Select(rack.GetPiece).OfType<RackPiece>().Select(static piece => new PieceMatch(piece))];
        if (matches.Count > 0)
        {
            RackActionProcessMatches.QueueAction(rack, this, matches, true, false, true, false);
            if (removeOnceComplete) yield return WaitForAboveActionsToComplete();
        }

        OnActionComplete();
    }
}

/*
 * Runs the blast of two joined barrels. DoAction opens the blast, lets the partner barrel shrink
 * on the side, waits for Blast to hit the listed pieces, and only then shrinks the main barrel.
 * Blast gives each piece a delay that grows with its distance, so one batch of matches pops as a
 * wave from the barrel outwards.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Two barrels: after a moment the whole board goes, the nearest pieces first.</summary>
public sealed class RackActionBarrelV2 : RackActionBarrelBlast
{
    private const float BLAST_DELAY = 1.2f;

    /// <summary>Seconds for each cell of distance.</summary>
    private const float BLAST_RATE = 0.08f;

    /// <summary>
    /// Gives null when the barrel is already gone. The barrel and the list must keep this order,
    /// since InitParams reads them by index.
    /// </summary>
    public static RackActionBarrelV2? QueueAction(Rack rack, RackAction? parentAction, RackPiece barrel, List<RackPiece> pieces) =>
        barrel.IsThere ? rack.ActionManager.QueueAction<RackActionBarrelV2>(parentAction, barrel, pieces) : null;

    protected override IEnumerator DoAction()
    {
        Open();
        if (_fruitList == null)
        {
            OnActionComplete();
            yield break;
        }

        // Started without waiting, so the partner shrinks while the main barrel swells.
        if (_comboPiece != null) StartRoutine(ShrinkAndDestroy(_comboPiece, false, false));
        yield return Blast(_fruitList);
        yield return ShrinkAndDestroy(_targetContainer, true, false);
        OnActionComplete();
    }

    private IEnumerator Blast(List<RackPiece> pieces)
    {
        if (_targetContainer != null) rack.Signs.RaiseBarrelSwollen(_targetContainer, BLAST_DELAY);
        yield return new WaitForSeconds(BLAST_DELAY);
        // Read after the delay; if the barrel has gone by then, distances count from (0, 0).
        var center = _targetContainer is { IsThere: true } container ? container.Position : Vector2.Zero;
        var matches = new List<PieceMatch>();
        foreach (var piece in pieces)
        {
            if (!piece.IsThere || piece == _comboPiece || piece.isPieceBarrel) continue;
            piece.ClaimedBySuperLevel = 1;
            piece.WasBarrelTriggered = true;
            // A piece 3 cells across and 4 down is 5 away and waits 0.4 seconds.
            piece.PopDelay = BLAST_RATE * Vector2.Distance(piece.Position, center);
            matches.Add(new PieceMatch(piece));
        }

        if (matches.Count == 0) yield break;
        rack.Signs.RaiseBarrelsBurst(matches);
        rack.Notifications.RaiseScreenShaker(0.75f, 1, 0.2f);
        yield return Process(matches);
    }
}

/*
 * Works in two steps: SelectTargets chooses and marks cells, and a later DoAction swaps what
 * stands there with plain fruit from elsewhere. Between them the choice lives in
 * rack.GhostTargets, as positions and not as pieces. GhostHighlight and GhostFlights show both
 * steps through the board's signs.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Ghosts mark some pieces after a move, specials first, and carry them off after the next: fruit of another colour lies there instead.</summary>
public sealed class RackActionGhosts : RackAction
{
    private const float PRE_DELAY = 0.1f;
    public const float MOVE_TIME = 1;
    private const float POST_DELAY = 0.25f;
    public const float SCALE_TIME = 0.1f;

    public static RackActionGhosts? QueueAction(Rack rack, RackAction? parent) => rack.OrNull()?.ActionManager.QueueAction<RackActionGhosts>(parent);

    public static void SelectTargets(Rack rack, int count)
    {
        rack.GhostTargets.Clear();
        if (!rack.Exists()) return;
        var pieces = rack.PieceManager.RackPiecesList.OfType<RackPiece>()
            .Where(IsValidGhostTargetPiece)
            .ToLookup(static piece => piece.isPieceFruitOnly ? 2 : piece.isPieceSeeker ? 1 : 0);
        for (var rank = 0; rank <= 2; rank++)
        {
            var cells = pieces[rank].Select(static piece => piece.Position).ToList();
            rack.Shuffle(cells);
            // Each rank fills only what the ones before it left open: for a count of 3, two
            // specials and four seekers give both specials, one seeker and no plain fruit.
            rack.GhostTargets.AddRange(cells.Take(count - rack.GhostTargets.Count));
        }

        rack.Signs.RaiseGhostsAim(rack.GhostTargets);
    }

    public static void ClearTargets(Rack rack)
    {
        rack.Signs.RaiseGhostsAim([]);
        rack.GhostTargets.Clear();
    }

    protected override IEnumerator DoAction()
    {
        if (rack.GhostTargets.Count > 0)
        {
            var partners = rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(IsValidGhostSwappablePiece).ToList();
            rack.Shuffle(partners);
            if (partners.Count > 0)
            {
                yield return new WaitForSeconds(PRE_DELAY);
                rack.Signs.RaiseGhostsAim([]);
                for (var i = 0; i < rack.GhostTargets.Count; i++)
                {
                    // The cell was chosen earlier, so what stands there now is tested again: it
                    // may be gone, frozen or of another kind.
                    if (rack.GetPiece(rack.GhostTargets[i]) is not { } piece || !IsValidGhostTargetPiece(piece)) continue;
                    // Another colour is preferred, but if no partner has one, the first that is
                    // left will do. Each partner serves once, so targets beyond their number stay
                    // where they are.
                    if ((partners.Find(other => other.FoodIndex != piece.FoodIndex) ?? partners.FirstOrDefault()) is not { } partner) continue;
                    partners.Remove(partner);
                    rack.PieceManager.SwapPieces(piece.Position, partner.Position);
                    rack.Signs.RaiseGhostFlies(piece, partner, i == 0);
                }
            }

            // 1 + 0.25 + 0.1 = 1.35 seconds, enough for the flight and for the growing of what was
            // left behind.
            yield return new WaitForSeconds(MOVE_TIME + POST_DELAY + SCALE_TIME);
        }

        OnActionComplete();
    }

    private static bool IsValidGhostTargetPiece(RackPiece piece) => IsFree(piece) && !piece.IsHazard()
        && (piece.isPieceFruitOnly || piece.isPieceBarrel || piece.isPiecePrizedFruit || piece.isPieceSeeker || piece.isPiecePaintFruit
            || piece.isPieceDrop || piece.HasSplitter);

    /// <summary>Not where things fall in or leave the board.</summary>
    private bool IsValidGhostSwappablePiece(RackPiece piece) =>
        IsFree(piece) && piece is { isPieceFruitOnly: true, HasSplitter: false } && !rack.GhostTargets.Contains(piece.Position)
            && piece.Position.Y != rack.GetBottomRow((int)piece.Position.X) && rack.CascadeManager?.CanReceiveDrop(piece.Position) != true;

    /// <summary>
    /// On a board that scrolls, the piece must also be visible; elsewhere it is enough that it has
    /// no ice.
    /// </summary>
    private static bool IsFree(RackPiece piece) => piece.FrostCount == 0 && (!piece._rack.IsScrollingEnabled || piece.IsVisibleFruit);
}

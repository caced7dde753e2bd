using System.Collections;

namespace CoreRack;

/// <summary>Ghosts mark some pieces after a move, specials first, and carry them off after the next: fruit of another colour lies there instead.</summary>
public sealed class RackActionGhosts : RackAction
{
    private const float PRE_DELAY = 0.1f;
    private const float MOVE_TIME = 1;
    private const float POST_DELAY = 0.25f;
    private const float FLY_HEIGHT = 3;
    private const float SCALE_TIME = 0.1f;
    private const float FlightDepth = -10.1f;

    public static RackActionGhosts? QueueAction(Rack rack, RackAction? parent) => rack.OrNull()?.ActionManager.QueueAction<RackActionGhosts>(parent);

    public static void SelectTargets(Rack rack, int count)
    {
        rack.GhostTargets.Clear();
        if (!rack.Exists()) return;
        var pieces = rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(IsValidGhostTargetPiece).ToLookup(static piece => piece.isPieceFruitOnly ? 2 : piece.isPieceSeeker ? 1 : 0);
        for (var rank = 0; rank <= 2; rank++)
        {
            var cells = pieces[rank].Select(static piece => piece.Position).ToList();
            rack.Shuffle(cells);
            rack.GhostTargets.AddRange(cells.Take(count - rack.GhostTargets.Count));
        }

        if (rack.GhostTargets.Count > 0) rack.Signs.RaiseGhostsAim(rack.GhostTargets);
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
                    if (rack.GetPiece(rack.GhostTargets[i]) is not { } piece || !IsValidGhostTargetPiece(piece)) continue;
                    if ((partners.Find(other => other.FoodIndex != piece.FoodIndex) ?? partners.FirstOrDefault()) is not { } partner) continue;
                    partners.Remove(partner);
                    rack.PieceManager.SwapPieces(piece.Position, partner.Position);
                    StartRoutine(Carry(piece, partner, i == 0));
                }
            }

            yield return new WaitForSeconds(MOVE_TIME + POST_DELAY + SCALE_TIME);
        }

        OnActionComplete();
    }

    /// <summary>On the board both have their new places already.</summary>
    private static IEnumerator Carry(RackPiece piece, RackPiece partner, bool hasSounds)
    {
        if (hasSounds) piece._rack.Notifications.RaiseAudio("GhostEffectStart");
        var (from, to) = (partner.Position, piece.Position);
        var scale = partner.fruit.OrNull()?.Object.LocalScale ?? Vector3.One;
        if (partner.fruit.Exists()) partner.fruit.Object.LocalScale = Vector3.Zero;
        var ghost = piece.fruit.Exists() && !piece._rack.DisableGraphics ? piece.fruit.Object.AddMark("Ghost", "Ghost_Carrying", z: .01f).Object : null;
        for (var time = 0f; time < MOVE_TIME && piece.fruit.Exists(); time += Time.deltaTime)
        {
            var place = Vector2.Lerp(from, to, time / MOVE_TIME) + new Vector2(0, FLY_HEIGHT * MathF.Sin(time / MOVE_TIME * MathF.PI));
            piece.fruit.Object.LocalPosition = new Vector3(place, SpriteUtil.GetZSortingOrder(place.Y, FlightDepth));
            yield return null;
        }

        if (ghost.Exists()) ghost.Destroy();
        piece.Position = to;
        if (hasSounds) piece._rack.Notifications.RaiseAudio("GhostEffectEnd");
        for (var time = 0f; time < SCALE_TIME && partner.fruit.Exists(); time += Time.deltaTime)
        {
            partner.fruit.Object.LocalScale = scale * (time / SCALE_TIME);
            yield return null;
        }

        if (partner.fruit.Exists()) partner.fruit.Object.LocalScale = scale;
    }

    private static bool IsValidGhostTargetPiece(RackPiece piece) => IsFree(piece) && !piece.IsHazard()
        && (piece.isPieceFruitOnly || piece.isPieceBarrel || piece.isPiecePrizedFruit || piece.isPieceSeeker || piece.isPiecePaintFruit || piece.isPieceDrop || piece.HasSplitter);

    /// <summary>Not where things fall in or leave the board.</summary>
    private bool IsValidGhostSwappablePiece(RackPiece piece) => IsFree(piece) && piece is { isPieceFruitOnly: true, HasSplitter: false } && !rack.GhostTargets.Contains(piece.Position)
        && piece.Position.Y != rack.GetBottomRow((int)piece.Position.X) && rack.CascadeManager?.CanReceiveDrop(piece.Position) != true;

    private static bool IsFree(RackPiece piece) => piece.FrostCount == 0 && (!piece._rack.IsScrollingEnabled || piece.IsVisibleFruit);
}

/*
 * Removes up to frogSteal pieces from the current panel, one after another, each with a thief
 * shown by FrogThieves. FindCandidates ranks the pieces once, before the first is taken, and
 * DoAction takes them from the front.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Frogs that got away take pieces along: specials first, then fruit that the player wants, then any.</summary>
public sealed class RackActionStealSupers : RackActionBaseFruitUtil
{
    private int frogSteal;

    public static RackActionStealSupers? QueueAction(Rack rack, RackAction? parent, int frogSteal) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionStealSupers>(parent, frogSteal);

    public override void InitParams(object?[] args) => frogSteal = (int)args[0]!;

    protected override IEnumerator DoAction()
    {
        var taken = 0;
        foreach (var piece in FindCandidates().Take(frogSteal).ToList())
        {
            rack.Notifications.RaiseAudio("MonkeyStealStart");
            // Sides run 0, 1, 0 and so on. The piece is removed only after this, because the thief
            // copies its picture.
            yield return rack.Signs.Play(new Theft(piece, taken++ % 2));
            rack.Notifications.RaiseAudio("MonkeyStealGrab");
            rack.PieceManager.RemoveAndDestroyPiece(piece, "");
        }

        OnActionComplete();
    }

    private List<RackPiece> FindCandidates()
    {
        var pieces = rack.PieceManager.RackPiecesList.OfType<RackPiece>()
            .Where(static piece => piece is { FrostCount: 0 } && piece.IsThere && piece.IsOnCurrentPanel())
            .ToList();
        // Stays empty unless the level is won by collecting, and then the second group below adds
        // nothing.
        var wanted = rack.WinLose.FindWinCondition(RackWinLose.EndCondition.Collect) == null ? []
            : (rack.Targets ?? []).Where(static target => target is { IsWinCondition: true, FoodIndex: >= 0 })
                .Select(static target => target.FoodIndex)
                .ToHashSet();
        var candidates = new List<RackPiece>();
        // The order of these three calls is the order of preference.
        Add(static piece =>
            piece.HasSplitter || piece.isPiecePrizedFruit || piece.isPieceSeeker || piece.isPiecePaintFruit || piece.isPieceBarrel || piece.isPieceDrop);
        Add(piece => piece.isPieceFruitOnly && wanted.Contains(piece.FoodIndex));
        Add(static piece => piece.isPieceFruitOnly);
        return candidates;

        void Add(Predicate<RackPiece> isWanted)
        {
            // Groups are added whole, so the list may grow too long and Take cuts it. With
            // frogSteal 3, two specials and five wanted fruits make seven candidates; the third
            // group is skipped, and both specials and one random wanted fruit go.
            if (candidates.Count >= frogSteal) return;
            var group = pieces.FindAll(piece => isWanted(piece) && !candidates.Contains(piece));
            if (group.Count > 0) rack.Shuffle(group);
            candidates.AddRange(group);
        }
    }
}

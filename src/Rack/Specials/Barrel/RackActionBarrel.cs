/*
 * Runs a barrel's clearing from the queue to its completion. DoAction picks a way to clear
 * _fruitList by match type, waits for it, then shrinks the barrel away and reports the action
 * complete. Lightning clears in small bolts; missiles clear ordinary pieces together and those for
 * a goal singly; the prized way converts some pieces and hands the rest to the missile way. Since
 * frames pass between these steps, pieces are checked with IsThere again before they are used.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Clears what a barrel has chosen: an orb flies to each, and then they go together; those for a goal one by one.</summary>
public sealed class RackActionBarrel : RackActionBarrelBlast
{
    private const float FRUIT_FLY_DELAY = 0.04f;
    private const float NextPrizedFruit = 1f / 6;
    private const int PiecesOfABolt = 2;

    private RackEnums.MatchType _matchType;

    /// <summary>
    /// Queues nothing and gives null when the barrel is no longer there.
    /// </summary>
    public static RackActionBarrel? QueueAction(Rack rack, RackAction? parentAction, RackPiece barrel, List<RackPiece> pieces, RackEnums.MatchType matchType) =>
        barrel.IsThere ? rack.ActionManager.QueueAction<RackActionBarrel>(parentAction, barrel, pieces, matchType) : null;

    public override void InitParams(object?[] args)
    {
        base.InitParams(args);
        // The index follows the order in which QueueAction passes its arguments: barrel 0, pieces
        // 1, match type 2.
        _matchType = (RackEnums.MatchType)args[2]!;
    }

    protected override IEnumerator DoAction()
    {
        Open();
        if (_fruitList != null)
        {
            yield return _matchType switch
            {
                RackEnums.MatchType.ComboBarrelToSplitter => CollectWithMissiles(_fruitList, false),
                RackEnums.MatchType.ComboBarrelToFruit => CollectWithMissiles(_fruitList, true),
                RackEnums.MatchType.ComboBarrelToPrizedFruit => TurnIntoPrizedFruit(_fruitList),
                _ => CollectWithLightning(_fruitList),
            };
        }

        if (_targetContainer is { IsThere: true })
        {
            // A partner barrel shrinks at the same time, but only the shrinking of the target is
            // waited for.
            if (_comboPiece is { isPieceBarrel: true }) StartRoutine(ShrinkAndDestroy(_comboPiece, false, true));
            yield return ShrinkAndDestroy(_targetContainer, true, true);
        }

        OnActionComplete();
    }

    private IEnumerator CollectWithLightning(List<RackPiece> pieces)
    {
        rack.Shuffle(pieces);
        var usable = pieces.FindAll(piece => piece is { IsThere: true, isPieceBarrel: false, isPiecePaintFruit: false } && piece != _comboPiece);
        // Five usable pieces make bolts of 2, 2 and 1, and each bolt is processed before the next
        // one is gathered.
        foreach (var bolt in usable.Chunk(PiecesOfABolt))
        {
            var matches = new List<PieceMatch>();
            foreach (var piece in bolt)
            {
                if (!piece.IsThere) continue; // the bolts before have taken it
                if (piece.isPieceColorize) piece.ForceTriggerInstantly = true;
                // PopAdjacent passes over claimed pieces, so a neighbour cleared during the
                // flashes below doesn't set this one off ahead of its bolt.
                piece.ClaimedBySuperLevel = 1;
                matches.Add(new PieceMatch(piece));
            }

            foreach (var match in matches)
            {
                rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_SuperSpawn, match.Root!.Position);
                yield return new WaitForSeconds(1f / 60);
            }

            yield return Process(matches);
        }
    }

    private IEnumerator CollectWithMissiles(List<RackPiece> pieces, bool withOrbs)
    {
        if (withOrbs)
        {
            rack.Shuffle(pieces);
            yield return SendOrbs(pieces, "RackArt/Effects/RackItem_barrel_Fly");
        }

        var others = new List<PieceMatch>();
        var forGoals = new List<RackPiece>();
        foreach (var piece in pieces)
        {
            if (!piece.IsThere) continue;
            // The goal is asked for first, so a barrel with a goal is still collected, while one
            // without is left out.
            if (piece.RackTarget != null) forGoals.Add(piece);
            else if (!piece.isPieceBarrel) others.Add(new PieceMatch(piece));
        }

        if (others.Count > 0) yield return Process(others);
        // The claims are lifted from all of them before the first is processed, so from here on
        // PopAdjacent no longer passes over those still waiting for that reason.
        foreach (var piece in forGoals) piece.ClaimedBySuperLevel = 0;
        foreach (var piece in forGoals)
        {
            // Processing the earlier ones takes time, in which a later one can be cleared, leave
            // the board or be taken by a beam. Holds also finds a piece that stands only in cells
            // it has claimed.
            if (!piece.IsThere || !rack.PieceManager.Holds(piece) || piece.IsTakenByBeam) continue;
            yield return Process([new PieceMatch(piece)]);
            yield return new WaitForSeconds(FRUIT_FLY_DELAY);
        }
    }

    private IEnumerator SendOrbs(List<RackPiece> pieces, string template)
    {
        var from = _targetContainer!.Position;
        return OrbFlight.Send(rack,
            pieces.Where(static piece => piece.IsThere).Select(piece => new OrbFlight(template, from, piece, true, rack.RandomInt(2) == 0)));
    }

    /// <summary>As many as the game allows become prized fruit and burst; the rest is collected.</summary>
    private IEnumerator TurnIntoPrizedFruit(List<RackPiece> pieces)
    {
        rack.Shuffle(pieces);
        yield return SendOrbs(pieces, "RackArt/Effects/PowerUp_Barrel_Splitter");
        var most = CoreRackSettings.BarrelPrizedComboMaxTargets;
        var positions = new List<Vector2>();
        var matches = new List<PieceMatch>();
        // Walks a copy, because converted pieces are removed from the list inside the loop.
        foreach (var piece in pieces.ToArray())
        {
            if (matches.Count >= most) break;
            if (!piece.IsThere) continue;
            piece.BreakFrostLayer();
            // A piece that still has frost, or that stays what it is, remains in the list and is
            // collected with the rest; it doesn't count towards the limit.
            if (piece.FrostCount > 0 || piece.StaysWhatItIs) continue;
            if (rack.CreateFruit(piece.Position, piece.FoodIndex, 0, RackPiece.SpecialType.PrizedFruit) is not { } prized) continue;
            prized.WasNonCrafted = true;
            // Staggers the bursts: the first three get delays of 0, 1/6 and 1/3 of a second.
            prized.PopDelay = matches.Count * NextPrizedFruit;
            positions.Add(prized.Position);
            matches.Add(new PieceMatch(prized));
            // What remains in the list is what the missile way clears below, so a converted piece
            // must not stay in it.
            pieces.Remove(piece);
        }

        rack.Notifications.RaiseNewPrizedPieceCreated(positions.Count, positions);
        rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Bubble, positions.Count, positions);
        // No orbs this time, as they were already sent to all the pieces above. The prized fruit
        // bursts only after the rest has been collected.
        if (pieces.Count > 0) yield return CollectWithMissiles(pieces, false);
        if (matches.Count > 0) yield return Process(matches);
    }
}

/*
 * Fires the board's specials in passes until a pass finds nothing, or after a single pass when
 * triggerOnlyOnes is set. Each pass sorts the pieces into those that fire as they stand, baskets
 * that are merely removed, and barrels or paint that need a swap partner, and then queues one
 * RackActionProcessMatches for all matches. _consumedSupers carries over between passes so that a
 * piece isn't fired again, and _triggeredSupers tells DoAction whether the pass did anything.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Sets off every special on the board, again and again, until none is left.</summary>
public sealed class RackActionTriggerSupers : RackActionBaseFruitUtil
{
    private const float FirstDetonation = 11.5f / 60;
    private const float NextDetonation = 23f / 60;
    private const float ShrinkOfBasket = 0.3f;
    private const int MostTries = 30;

    /// <summary>None goes off twice.</summary>
    private readonly HashSet<RackPiece> _consumedSupers = [];

    private bool triggerOnlyOnes;
    private bool _triggeredSupers;

    public override void InitParams(object?[] args) => triggerOnlyOnes = args.Length > 0 && (bool)args[0]!;

    protected override IEnumerator DoAction()
    {
        var hasFired = false;
        do
        {
            if (rack.CollapseCountThisTurn > CoreRackSettings.HeroModeSetSolveNoMatchCollapseLimit)
                rack.SolveNoMatchCollapseLimitOverride = true;
            yield return TriggerSupers();
            hasFired |= _triggeredSupers;
        }
        while (_triggeredSupers && !triggerOnlyOnes);

        if (hasFired) yield return new WaitForSeconds(CoreRackSettings.GetSetting("HeroMode_Start_Ticks_Delay_Post_Remaining_Supers") / 60f);
        OnActionComplete();
    }

    /// <summary>One pass.</summary>
    private IEnumerator TriggerSupers()
    {
        var matches = new List<PieceMatch>();
        var fired = new List<RackPiece>();
        var baskets = new List<RackPiece>();
        var swapped = new List<RackPiece>();
        var detonation = FirstDetonation;
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece == null || _consumedSupers.Contains(piece) || (rack.IsScrollingEnabled && !piece.IsVisibleFruit)) continue;
            if (piece.isPieceSeeker || piece.HasSplitter)
            {
                fired.Add(piece);
            }
            else if (piece is RackPiecePrizedFruit prized)
            {
                prized.UsesRemaining = 1;
                // Prized fruits get growing delays in list order: the first 11.5/60 (about 0.19),
                // the second 34.5/60 (0.575), the third 57.5/60 (about 0.96).
                prized.DetonationDelay = detonation;
                detonation += NextDetonation;
                fired.Add(piece);
            }
            else if (piece.isPieceDragger)
            {
                baskets.Add(piece);
            }
            else if ((piece.isPieceBarrel || piece.isPiecePaintFruit) && FindPartner(piece) is { } partner)
            {
                var match = new PieceMatch(rack, piece.Position, partner.Position, PieceMatch.DirectionFilter.Any);
                match.AddPiece(piece);
                matches.Add(match);
                swapped.Add(piece);
                // Index -1 stands for no colour, and the partner lends its own; the check after
                // the matches looks for barrels that stand at -1 by then.
                if (piece.FoodIndex == -1) piece.FoodIndex = partner.FoodIndex;
            }
        }

        _triggeredSupers = swapped.Count > 0 || fired.Count > 0;
        // Baskets alone don't count, so a pass that finds only baskets ends here and they stay.
        if (!_triggeredSupers) yield break;
        foreach (var basket in baskets) Remove(basket);
        _consumedSupers.UnionWith(swapped);
        if (fired.Count > 0)
        {
            var match = new PieceMatch(fired[0]);
            foreach (var piece in fired.Skip(1)) match.AddPiece(piece);
            _consumedSupers.UnionWith(fired);
            matches.Add(match);
        }

        RackActionProcessMatches.QueueAction(rack, this, matches, true, false, true, true);
        yield return WaitForAboveActionsToComplete();

        // A barrel whose colour another special took first has found nothing, and lost its colour: its turn comes with the next pass. Where nothing
        // at all went off, there is nothing for it to take.
        var left = swapped.FindAll(static piece => piece is { isPieceBarrel: true, FoodIndex: -1 });
        // Two barrels alone that both end at -1 give 2 < 2, so they remain consumed and can't keep
        // the loop running; with one prized fruit fired as well, 2 < 3 lets both try again.
        if (left.Count < swapped.Count + fired.Count) _consumedSupers.ExceptWith(left);
    }

    private void Remove(RackPiece basket)
    {
        _consumedSupers.Add(basket);
        StartRoutine(ShrinkAndDestroyFruit(basket, ShrinkOfBasket, true, false));
    }

    /// <summary>Any piece with which the player could have swapped it.</summary>
    private RackPiece? FindPartner(RackPiece special)
    {
        // Gives up after 30 random cells; the special is then left out of this pass without being
        // marked, so a later pass may still take it.
        for (var i = 0; i < MostTries; i++)
        {
            if (!rack.TryFindRandomCell(out var cell, null, false) || rack.GetPiece(cell) is not { } piece || piece == special) continue;
            if (!RackActionExecuteSwap.IsSpecialSinglePieceAndNonSwappablePiece(special, piece)) return piece;
        }

        return null;
    }
}

/*
 * Spends the remaining moves one at a time on turning plain fruit into prized ones. Places come
 * from GetValidNeighborPoints and are used up in order, with _remainingMoves shared with the main
 * loop. If not one fruit could be made, the mode is switched off and the main loop goes on with
 * seekers.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The last few moves become prized fruit, each amid other pieces and away from the others.</summary>
public sealed partial class RackActionHeroMode
{
    private const int FewestNeighbors = 6;
    /// <summary>
    /// Compared strictly: a place 3 cells away in a row gives 9 and is refused, one 3 across and 1
    /// down gives 10 and passes.
    /// </summary>
    private const int LeastSquaredDistance = 9;
    /// <summary>
    /// Counted over the whole round, not in a row.
    /// </summary>
    private const int MostFailures = 2;

    private IEnumerator ProcessPrizedFruitHeroMode()
    {
        var places = GetValidNeighborPoints(FewestNeighbors);
        var used = new List<Vector2>();
        var created = 0;
        for (var failures = 0; _remainingMoves > 0 && failures < MostFailures;)
        {
            // Tested afresh for each move, as the board may have changed during the waits.
            var index = places.FindIndex(place =>
                rack.GetPiece(place) is { isPieceFruitOnly: true, HasSplitter: false }
                    && used.TrueForAll(other => Vector2.DistanceSquared(other, place) > LeastSquaredDistance));
            if (index < 0) break;
            var position = places[index];
            places.RemoveAt(index);
            used.Add(position);
            yield return WaitForAboveActionsToComplete();
            rack.CountUserMove();
            // The move is spent before the attempt, so a failure costs one too.
            _remainingMoves--;
            rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_SuperSpawn, position);
            yield return WaitTicks("HeroMode_Ticks_Delay_Between_Supers");
            if (CreateSuper(position)) created++;
            else failures++;
        }

        if (created == 0) _prizedFruitHeroMode = false;
    }

    private bool CreateSuper(Vector2 position)
    {
        if (rack.GetPiece(position) is not { } piece) return false;
        rack.Notifications.RaiseMissileExplosion();
        var prized = rack.MakeRackPiece(position, piece.RackTarget, "prized", 0, true, RackPiece.SpecialType.PrizedFruit, piece.FoodIndex, 0);
        if (prized != null) rack.Show(prized);
        // Success means that the new piece really is a prized fruit, not just that one was made.
        return prized is { isPiecePrizedFruit: true };
    }
}

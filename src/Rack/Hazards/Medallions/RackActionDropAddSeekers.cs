/*
 * Swaps plain fruit for seekers of the same colour. The base class calls Change for each chosen
 * cell, which shrinks the fruit and starts a Ride; End then holds the action until _activeSpawns
 * is back at zero or LongestWait has passed.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Rockets come in from the sides and take the places of fruit of their colour.</summary>
public sealed class RackActionDropAddSeekers : RackActionDropChange
{
    private const float LongestWait = 3;
    private const float ShrinkTime = 0.3f;

    private int _activeSpawns;

    protected override string? Friend => null;
    protected override float SecondsBetween => 0.15f;

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropAddSeekers>(parent, info);

    protected override IEnumerator End()
    {
        for (var waited = 0f; _activeSpawns > 0 && waited < LongestWait; waited += Time.deltaTime) yield return null;
    }

    protected override void Change(RackPiece piece)
    {
        // Read before the shrinking starts, because the fruit is destroyed by it while the seeker
        // still needs both.
        var (cell, color) = (piece.Position, piece.FoodIndex);
        StartRoutine(ShrinkAndDestroyFruit(piece, ShrinkTime, false, false));
        // The + 1 lets the highest level come up too: 1 to 3 gives 1 + RandomInt(3), so 1, 2 or 3.
        var level = _target!.BalloonLevelMin + rack.RandomInt(_target.BalloonLevelMax - _target.BalloonLevelMin + 1);
        if (rack.MakeRackPiece(cell, null, "", level, true, RackPiece.SpecialType.Seeker, color, 0) is not { } seeker) return;
        rack.Show(seeker);
        StartRoutine(Ride(seeker));
    }

    private IEnumerator Ride(RackPiece seeker)
    {
        _activeSpawns++;
        seeker.IsFlying = true;
        yield return rack.Signs.Play(new SeekerRide(seeker));
        seeker.IsFlying = false;
        _activeSpawns--;
    }
}

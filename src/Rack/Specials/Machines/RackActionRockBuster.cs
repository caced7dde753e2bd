using System.Collections;

namespace CoreRack;

/// <summary>The star of rock candy bursts, and its points fly off in all eight directions.</summary>
public sealed class RackActionRockBuster : RackActionBaseFruitUtil
{
    private const string Trail = "Vfx/pfx_PopRock_Candy_trail";
    private const float Swelling = 0.6f;
    private const float Shaking = 0.2f;
    private const float ShrinkTime = 0.3f;

    private static readonly Vector2[] _diagonals = [new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)];
    private static readonly Vector2[] _straights = [new(1, 0), new(-1, 0), new(0, 1), new(0, -1)];

    /// <summary>For each level of the machine: how many cells it reaches, and how long its points fly.</summary>
    private static readonly (int Diagonal, int Straight, float Seconds)[] _strengths = [(1, 2, .5f), (1, 3, .75f), (2, 3, .75f), (3, 4, 1)];

    private RackPieceRockBuster? _piece;

    public override void InitParams(object?[] args) => _piece = args is [RackPieceRockBuster piece, ..] ? piece : null;

    /// <summary>The cells that it reaches, seen from its own.</summary>
    public static IEnumerable<Vector2> GetExplosionCoordList(int diagonalReach, int straightReach)
    {
        for (var i = 1; i <= diagonalReach; i++)
            foreach (var way in _diagonals) yield return way * i;
        for (var i = 1; i <= straightReach; i++)
            foreach (var way in _straights) yield return way * i;
    }

    protected override IEnumerator DoAction()
    {
        if (_piece is { } piece)
        {
            var (diagonal, straight, seconds) = _strengths[MachineLevel.Current];
            var matches = Aim(piece, GetExplosionCoordList(diagonal, straight));
            piece.RBAnimator.OrNull()?.SetTrigger("candy_blast");
            yield return new WaitForSeconds(Swelling);
            rack.Notifications.RaiseScreenShaker(1, 1.5f, .15f);
            yield return new WaitForSeconds(Shaking);
            rack.Notifications.RaiseAudio("RockBusterBurst");
            foreach (var way in (IEnumerable<Vector2>)[.. _diagonals.Select(way => way * diagonal), .. _straights.Select(way => way * straight)])
                rack.Signs.RaiseThingShot(Trail, piece.Position, piece.Position + way, seconds, true);
            RackActionProcessMatches.QueueAction(rack, this, matches, false, false, false, true);
            yield return new WaitForSeconds(seconds);
            yield return ShrinkAndDestroyFruit(piece, ShrinkTime, true, false);
            yield return WaitForAboveActionsToComplete();
        }

        OnActionComplete();
    }

    private List<PieceMatch> Aim(RackPiece piece, IEnumerable<Vector2> offsets)
    {
        var (matches, cells) = (new List<PieceMatch>(), new List<Vector2>());
        foreach (var offset in offsets)
        {
            var cell = piece.Position + offset;
            if (!rack.IsWithinRackBoundries(cell) || rack.GetPiece(cell) is not { } hit || !IsValidPiece(hit)) continue;
            hit.WasRockBusterTriggered = true;
            cells.Add(cell);
            matches.Add(new PieceMatch(hit));
        }

        rack.SplitterSystem.SpreadAlong(piece.Position, cells);
        return matches;
    }

    private static bool IsValidPiece(RackPiece piece) =>
        piece is
        {
            IsVisibleFruit: true, isPieceDragger: false, isPieceDrop: false, isPieceBarrel: false, isPiecePaintFruit: false,
            isPieceSlingShotDragger: false, IsPieceRockBuster: false
        };
}

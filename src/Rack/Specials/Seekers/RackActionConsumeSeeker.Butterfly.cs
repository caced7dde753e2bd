using System.Collections;

namespace CoreRack;

/// <summary>A butterfly flutters to its target, which it may change on the way.</summary>
public sealed partial class RackActionConsumeSeeker
{
    /// <summary>Not the board's chance, but the same each time: a replay must take as long.</summary>
    private Random? _flutterChance;

    private IEnumerator ButterflyToBoard(Fruit fruit, RackPieceSeeker seeker, Vector2 target)
    {
        rack.Notifications.RaiseSeekerFly();
        fruit.SetSortingOrder(SEEKER_SORTING_ORDER);
        for (Vector2? next = target; next is { } aim;)
        {
            (target, next) = (aim, null);
            var canRetarget = CoreRackSettings.SeekersCanRetarget;
            var destination = rack.GetPiece(target);
            var flight = new ButterflyFlight(_flutterChance ??= new Random(1), new Vector2(fruit.Object.LocalPosition.X, fruit.Object.LocalPosition.Y), target, fruit.Object.Angle);
            for (var hasArrived = false; !hasArrived && next == null;)
            {
                yield return null;
                if (!fruit.Exists()) yield break;
                if (Time.deltaTime == 0) continue;
                hasArrived = flight.Step(Time.deltaTime);
                fruit.Object.LocalPosition = new Vector3(flight.Place, fruit.Object.LocalPosition.Z);
                fruit.Object.Angle = flight.Tilt;
                if (!canRetarget || IsValidTargetPiece(destination)) continue;
                next = FindAnotherTarget(seeker);
                canRetarget = next != null;
            }
        }

        yield return null;
        if (!fruit.Exists()) yield break;
        seeker.Position = target;
        fruit.IsInFlyingState = false;
        fruit.SetSortingOrder(0);
        rack.Notifications.RaiseSeekerLand();
        if (CanDisplayPopParticle(target)) ShowPop(target);
        StartRoutine(CompletedFlyTo(fruit, target));
    }

    private Vector2? FindAnotherTarget(RackPieceSeeker seeker)
    {
        var found = GetValidTargetPieces(CreateSeekersToSpawn(seeker.Position, 1));
        if (found.Count == 0) return null;
        PrepPieceForFlyTo(found[0].Target);
        return found[0].Target.Position;
    }

    private bool CanDisplayPopParticle(Vector2 target) =>
        rack.GetPiece(target) is not { } piece || _seekerMode is SeekerMode.Hero or SeekerMode.SpawnRocketSeeker || CheckForTorch(piece) == null;
}

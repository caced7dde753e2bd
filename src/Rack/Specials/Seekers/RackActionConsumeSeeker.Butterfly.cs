using System.Collections;

namespace CoreRack;

/// <summary>A butterfly flutters to its target, which it may change on the way.</summary>
public sealed partial class RackActionConsumeSeeker
{
    /// <summary>Not the board's chance, but the same each time: a replay must take as long.</summary>
    private Random? _flutterChance;

    private IEnumerator ButterflyToBoard(RackPieceSeeker seeker, Vector2 target)
    {
        rack.Notifications.RaiseSeekerFly();
        var (place, tilt) = (seeker.Position, 0f);
        for (Vector2? next = target; next is { } aim;)
        {
            (target, next) = (aim, null);
            var canRetarget = CoreRackSettings.SeekersCanRetarget;
            var destination = rack.GetPiece(target);
            var flight = new ButterflyFlight(_flutterChance ??= new Random(1), place, target, tilt);
            for (var hasArrived = false; !hasArrived && next == null;)
            {
                yield return null;
                if (!seeker.IsThere) yield break;
                if (Time.deltaTime == 0) continue;
                hasArrived = flight.Step(Time.deltaTime);
                (place, tilt) = (flight.Place, flight.Tilt);
                rack.Signs.RaiseButterflyMoved(seeker, flight);
                if (!canRetarget || IsValidTargetPiece(destination)) continue;
                next = FindAnotherTarget(seeker);
                canRetarget = next != null;
            }
        }

        yield return null;
        if (!seeker.IsThere) yield break;
        seeker.Position = target;
        seeker.IsFlying = false;
        rack.Signs.RaiseButterflyLanded(seeker);
        rack.Notifications.RaiseSeekerLand();
        if (CanDisplayPopParticle(target)) ShowPop(target);
        StartRoutine(CompletedFlyTo(seeker, target));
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

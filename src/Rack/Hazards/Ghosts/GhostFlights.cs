/*
 * Shows each swap that RackActionGhosts has already made on the board. One routine runs per ghost:
 * it hides the piece left behind, flies the loot along its bow, sets it down and lets the other
 * piece grow. The times come from RackActionGhosts, which waits for as long.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Ghosts fly in a bow with what they carry. What they leave behind appears when they have landed.</summary>
[ShownOnBoard]
public sealed class GhostFlights : RackPicture
{
    private const float FLY_HEIGHT = 3;
    private const float Depth = -10.1f;

    protected override void OnCreated() => rack.Signs.GhostFlies += (loot, left, isHeard) => StartRoutine(MovePieces(loot, left, isHeard));

    private IEnumerator MovePieces(RackPiece loot, RackPiece left, bool isHeard)
    {
        if (isHeard) Notifications.RaiseAudio("GhostEffectStart");
        // The two have changed places already, so the loot starts where the other piece is now and
        // ends at its own position.
        var (from, to) = (left.Position, loot.Position);
        var scale = left.fruit.OrNull()?.Object.LocalScale ?? Vector3.One;
        left.fruit.OrNull()?.Object.LocalScale = Vector3.Zero;
        var ghost = loot.fruit.OrNull()?.Object.AddMark("Ghost", "Ghost_Carrying", z: .01f).Object;
        for (var time = 0f; time < RackActionGhosts.MOVE_TIME && loot.fruit.Exists(); time += Time.deltaTime)
        {
            var share = time / RackActionGhosts.MOVE_TIME;
            // The sine lifts the path by 0 at both ends and by the full 3 halfway, at 0.5 seconds.
            CoreRackUtilityLibrary.SetPosition(loot, Vector2.Lerp(from, to, share) + new Vector2(0, FLY_HEIGHT * MathF.Sin(share * MathF.PI)), Depth);
            yield return null;
        }

        if (ghost.Exists()) ghost.Destroy();
        CoreRackUtilityLibrary.SetPosition(loot, to, 0);
        if (isHeard) Notifications.RaiseAudio("GhostEffectEnd");
        for (var time = 0f; time < RackActionGhosts.SCALE_TIME && left.fruit.Exists(); time += Time.deltaTime)
        {
            left.fruit.Object.LocalScale = scale * (time / RackActionGhosts.SCALE_TIME);
            yield return null;
        }

        left.fruit.OrNull()?.Object.LocalScale = scale;
    }
}

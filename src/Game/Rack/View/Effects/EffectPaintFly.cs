/*
 * Moves a fruit along an arc to a cell, with a paint missile hung beneath it as the visible part.
 * Initialize stores the job and starts Fly, which steps the fruit each frame, removes the missile,
 * lets Land change the cell and reports to the callback. Afterwards the effect destroys its own
 * object, so each instance serves one throw. Without a fruit, or if it vanishes on the way, the
 * callback still comes, with false and null.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Throws a drop of paint in a bow onto a cell. What the drop carries is a piece of its colour, which stays hidden.</summary>
public sealed class EffectPaintFly : RackBehaviour
{
    private const string sPaintMissileTemplateName = "RackArt/Effects/RackItem_Paint_Fly";
    private const float TicksPerSecond = 60;
    private const float AboveAll = -10;

    private Fruit? _fruit;
    private Vector3 _targetPosition;
    private Action<bool, Fruit?, Vector2>? _finishedCallback;

    /// <summary>
    /// The fields are set before the routine starts, because Fly reads them.
    /// </summary>
    public void Initialize(Fruit? fruit, Vector3 targetPosition, Action<bool, Fruit?, Vector2>? finishedCallback, string? flyTemplateName)
    {
        _fruit = fruit;
        _targetPosition = targetPosition;
        _finishedCallback = finishedCallback;
        StartRoutine(Fly(flyTemplateName));
    }

    private IEnumerator Fly(string? flyTemplateName)
    {
        var end = new Vector2(_targetPosition.X, _targetPosition.Y);
        if (_fruit.Exists())
        {
            // The missile is a child of the fruit's object, so it follows the position and scale
            // set below.
            var missile = ShowMissile(_fruit, flyTemplateName);
            _fruit.SetVisibleState(false);
            var start = new Vector2(_fruit.Object.LocalPosition.X, _fruit.Object.LocalPosition.Y);
            var duration = DrawDuration();
            var gravity = CoreRackSettings.GetSetting("Orchel_Balloon_Fly_Gravity") / 2f;
            // Counts from the first frame's time, as the fruit already stands at the start. A
            // duration of 0 skips the loop, so nothing is divided by it.
            for (var time = Time.deltaTime; time <= duration && _fruit.Exists(); time += Time.deltaTime)
            {
                // The added height is 0 at both ends and greatest halfway, at gravity * duration²
                // / 4: with gravity 8 and a duration of 1 second, 2 units at 0.5 seconds.
                var place = Vector2.Lerp(start, end, time / duration) + Vector2.UnitY * (gravity * time * (duration - time));
                // Grows from 1 to 2 halfway and shrinks back.
                var size = 1 + MathF.Sin(MathF.PI * time / duration);
                _fruit.Object.LocalPosition = new Vector3(place, AboveAll);
                _fruit.Object.LocalScale = new Vector3(size, size, 1);
                yield return null;
            }

            if (missile.Exists()) missile.Destroy();
        }

        if (_fruit.Exists()) Land(_fruit, end);
        // Comes after Land, so whoever is told finds the frost or mud already dealt with.
        _finishedCallback?.Invoke(_fruit.Exists(), _fruit.OrNull(), end);
        Object.Destroy();
    }

    /// <summary>Drawn from the board's chance, so that a replay takes as long.</summary>
    private static float DrawDuration()
    {
        // Both settings count ticks, of which 60 make a second: 30 give half a second. The draw
        // happens with graphics disabled as well, so the board's random sequence stays the same.
        int shortest = CoreRackSettings.GetSetting("Paint_Fly_Duration_Min"), longest = CoreRackSettings.GetSetting("Paint_Fly_Duration_Max");
        return (GameSession.Rack!.RandomInt(longest - shortest) + shortest) / TicksPerSecond;
    }

    private static SceneObject? ShowMissile(Fruit fruit, string? flyTemplateName)
    {
        // Without a missile the flight still takes its full time.
        if (TesselSimulator.DisableGraphics || Templates.Find(flyTemplateName ?? sPaintMissileTemplateName) is not { } template) return null;
        var missile = template.Copy(fruit.Object);
        // Only the default template takes on the fruit's colour; one that the caller names keeps
        // its own.
        if (flyTemplateName == null && missile.GetBelow<SpriteRenderer>() is { } sprite) sprite.Tint = fruit._color;
        return missile;
    }

    /// <summary>
    /// Frost takes the hit first: one layer breaks and the mud beneath is left alone. Only without
    /// frost does the paint reach the mud.
    /// </summary>
    private void Land(Fruit fruit, Vector2 end)
    {
        if (fruit.Piece is { FrostCount: > 0 } piece)
        {
            piece.BreakFrostLayer();
            piece.Position = end;
        }
        else
        {
            // The casts cut off fractions, so the target should lie on whole cells: 2.9 would mean
            // column 2.
            GameSession.RackView.OrNull()?.PopCellMud((int)end.X, (int)end.Y);
        }

        // Restores the target's depth after the flight at AboveAll, and the exact place and size,
        // as the last frame may fall short of the end.
        fruit.Object.LocalPosition = _targetPosition;
        fruit.Object.LocalScale = Vector3.One;
    }
}

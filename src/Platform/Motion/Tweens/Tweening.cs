using System.Numerics;

namespace Stage;

/// <summary>What can be brought from where it is to somewhere else: places, sizes, turns, colours, and any value there is.</summary>
public static class Tweening
{
    // Of an object; places are beside its parent unless they are said to be in the world.

    public static Tween MoveTo(this SceneObject thing, Vector3 place, float seconds) =>
        Vector(thing, thing, seconds, place, static t => t.LocalPosition, static (t, v) => t.LocalPosition = v);

    /// <summary>Keeps its depth.</summary>
    public static Tween MoveTo(this SceneObject thing, Vector2 place, float seconds) =>
        Flat(thing, thing, seconds, place, static t => new(t.LocalPosition.X, t.LocalPosition.Y), static (t, v) => t.LocalPosition = new(v, t.LocalPosition.Z));

    public static Tween MoveInWorldTo(this SceneObject thing, Vector3 place, float seconds) =>
        Vector(thing, thing, seconds, place, static t => t.Position, static (t, v) => t.Position = v);

    /// <summary>From where it is along a smooth path through all the points.</summary>
    public static Tween MoveAlong(this SceneObject thing, IReadOnlyList<Vector3> points, float seconds, bool inWorld = false)
    {
        var path = new SmoothPath(points);
        return inWorld
            ? new ActionTween(thing, seconds, way => thing.Position = path.At(way), () => path.Start = thing.Position)
            : new ActionTween(thing, seconds, way => thing.LocalPosition = path.At(way), () => path.Start = thing.LocalPosition);
    }

    public static Tween ScaleTo(this SceneObject thing, Vector3 scale, float seconds) =>
        Vector(thing, thing, seconds, scale, static t => t.LocalScale, static (t, v) => t.LocalScale = v);

    public static Tween ScaleTo(this SceneObject thing, float scale, float seconds) => thing.ScaleTo(new Vector3(scale), seconds);

    public static Tween ScaleAlong(this SceneObject thing, IReadOnlyList<Vector3> scales, float seconds)
    {
        var path = new SmoothPath(scales);
        return new ActionTween(thing, seconds, way => thing.LocalScale = path.At(way), () => path.Start = thing.LocalScale);
    }

    /// <summary>About z, the shorter way round.</summary>
    public static Tween TurnTo(this SceneObject thing, float degrees, float seconds) => thing.TurnTo(Turns.FromDegrees(degrees), seconds);

    public static Tween TurnTo(this SceneObject thing, Quaternion rotation, float seconds) =>
        new ValueTween<SceneObject, Quaternion>(
            thing, thing, seconds, rotation, static t => t.LocalRotation, static (t, v) => t.LocalRotation = v, Quaternion.Slerp);

    /// <summary>About z, counter-clockwise, as often round as the degrees say.</summary>
    public static Tween TurnBy(this SceneObject thing, float degrees, float seconds)
    {
        var start = Quaternion.Identity;
        return new ActionTween(thing, seconds, way => thing.LocalRotation = start * Turns.FromDegrees(degrees * way), () => start = thing.LocalRotation);
    }

    /// <summary>Each angle by itself, as plain numbers.</summary>
    public static Tween AnglesTo(this SceneObject thing, Vector3 degrees, float seconds) =>
        Vector(thing, thing, seconds, degrees, static t => t.LocalAngles, static (t, v) => t.LocalAngles = v);

    /// <summary>Larger by a share of its size, from where it swings back.</summary>
    public static Tween Punch(this SceneObject thing, float by, float seconds, float swings = 3)
    {
        var scale = Vector3.One;
        return new ActionTween(thing, seconds, way =>
            thing.LocalScale = scale * (1 + by * Swing(way, swings)), () => scale = thing.LocalScale).With(Ease.Linear);
    }

    // Of what is seen

    public static Tween FadeTo(this Widget widget, float alpha, float seconds) =>
        Number(widget, widget, seconds, alpha, static w => w.Alpha, static (w, v) => w.Alpha = v);

    public static Tween FadeTo(this Panel panel, float alpha, float seconds) =>
        Number(panel, panel, seconds, alpha, static p => p.Alpha, static (p, v) => p.Alpha = v);

    public static Tween FadeTo(this Renderer renderer, float alpha, float seconds) =>
        Number(renderer, renderer, seconds, alpha, static r => r.Color.A, static (r, v) => r.Color = r.Color.WithAlpha(v));

    public static Tween FillTo(this ProgressBar bar, float share, float seconds) =>
        Number(bar, bar, seconds, share, static b => b.Value, static (b, v) => b.Value = v);

    // Of anything. Static lambdas make two tweens of one value known as rivals: see Tween.Alone.

    public static Tween To<T>(this T target, float value, float seconds, Func<T, float> read, Action<T, float> write) where T : class =>
        Number(target, target as SceneNode, seconds, value, read, write);

    public static Tween To<T>(this T target, Color value, float seconds, Func<T, Color> read, Action<T, Color> write) where T : class =>
        Colour(target, target as SceneNode, seconds, value, read, write);

    /// <summary>Says each tick how far along the way it is, from 0 to 1; ends with the target, if there is one.</summary>
    public static Tween Run(float seconds, Action<float> move, SceneNode? target = null) => new ActionTween(target, seconds, move, null);

    private static Tween Number<T>(T target, SceneNode? node, float seconds, float to, Func<T, float> read, Action<T, float> write) where T : class =>
        new ValueTween<T, float>(target, node, seconds, to, read, write, static (a, b, way) => a + (b - a) * way);

    private static Tween Flat<T>(T target, SceneNode? node, float seconds, Vector2 to, Func<T, Vector2> read, Action<T, Vector2> write) where T : class =>
        new ValueTween<T, Vector2>(target, node, seconds, to, read, write, static (a, b, way) => a + (b - a) * way);

    private static Tween Vector<T>(T target, SceneNode? node, float seconds, Vector3 to, Func<T, Vector3> read, Action<T, Vector3> write) where T : class =>
        new ValueTween<T, Vector3>(target, node, seconds, to, read, write, static (a, b, way) => a + (b - a) * way);

    /// <summary>A colour never goes beyond its end.</summary>
    private static Tween Colour<T>(T target, SceneNode? node, float seconds, Color to, Func<T, Color> read, Action<T, Color> write) where T : class =>
        new ValueTween<T, Color>(target, node, seconds, to, read, write, Color.Lerp);

    private static float Swing(float way, float swings) => MathF.Sin(way * swings * MathF.Tau) * (1 - way) * (1 - way);
}

using System.Numerics;

namespace Stage;

/// <summary>The box in which an object can be touched. Without one, or with it switched off, an object hears nothing.</summary>
public sealed class HitArea : Component
{
    private static List<HitArea> _all = [];

    public Vector3 Size { get; set; } = Vector3.One;

    public Vector3 Center { get; set; }

    /// <summary>All that are on, in the order in which they were switched on.</summary>
    internal static List<HitArea> All => _all;

    /// <summary>Its corners in the world, x and y only, from the lower left clockwise.</summary>
    public void GetCorners(Span<Vector3> corners)
    {
        var half = Size / 2;
        corners[0] = Object.ToWorld(Center + new Vector3(-half.X, -half.Y, 0));
        corners[1] = Object.ToWorld(Center + new Vector3(-half.X, half.Y, 0));
        corners[2] = Object.ToWorld(Center + new Vector3(half.X, half.Y, 0));
        corners[3] = Object.ToWorld(Center + new Vector3(half.X, -half.Y, 0));
    }

    /// <summary>Whether a point of the world lies in it; depth doesn't count.</summary>
    public bool Contains(Vector3 world)
    {
        var local = Object.ToLocal(world) - Center;
        return MathF.Abs(local.X) <= Size.X / 2 && MathF.Abs(local.Y) <= Size.Y / 2;
    }

    /// <summary>The panel in which it lies.</summary>
    internal Panel? Panel => Object.Get<Widget>() is { } widget ? widget.Panel : Object.GetAbove<Panel>();

    /// <summary>Its place within the panel: that of its widget, or of the hindmost one below it.</summary>
    internal int Depth
    {
        get
        {
            if (Object.Get<Widget>() is { } widget) return widget.Depth;
            if (Object.Get<Panel>() is not null) return int.MinValue; // behind all that the panel shows
            var depth = LowestBelow(Object);
            return depth == int.MaxValue ? 0 : depth;
        }
    }

    protected override void OnEnabled()
    {
        _all.Add(this);
        if (Object.Get<Widget>() is { } widget) widget.SizeHitArea();
    }

    protected override void OnDisabled() => _all.Remove(this);

    private static int LowestBelow(SceneObject thing)
    {
        var depth = int.MaxValue;
        for (var i = 0; i < thing.Children.Count; i++)
        {
            var child = thing.Children[i];
            if (child.IsActive) depth = Math.Min(depth, child.Get<Widget>()?.Depth ?? LowestBelow(child));
        }

        return depth;
    }
}

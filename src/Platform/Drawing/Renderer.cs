using System.Numerics;

namespace Stage;

/// <summary>
/// A component that is seen. It only describes what it shows: the stage puts all of them in order (layer, group, order, depth, age) and
/// hands them to the graphics card together.
/// </summary>
public abstract class Renderer : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>A second colour, multiplied with the first: for whoever fades or tints a thing without asking what colour it has.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>1 adds light to what lies below, 0 covers it. Both go into the same batch.</summary>
    public float Glow { get; set; }

    /// <summary>Its colour, glow and shading come on top. Null is a plain surface.</summary>
    public Material? Material { get; set; }

    /// <summary>See <see cref="SortingLayers"/>.</summary>
    public int SortingLayer { get; set; }

    /// <summary>Within the layer: a panel lifts all that stands in it together. From -2^47 to 2^47.</summary>
    public long SortingGroup { get; set; }

    /// <summary>Within the group; at the same order the nearer to the camera lies above, then the later made.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Whether a <see cref="ClipArea"/> above it cuts it off.</summary>
    public bool IsClipped { get; set; } = true;

    /// <summary>The colour with which the painter multiplies all that it draws.</summary>
    protected internal virtual Color SeenColor => Color * Tint;

    /// <summary>Whoever knows that it can't be seen where it stands spares the stage the drawing.</summary>
    public bool IsOutOfSight { get; internal set; }

    /// <summary>What it covers, in its object's own units.</summary>
    public virtual Rect Bounds => default;

    /// <summary>The same in the world, as the upright box around it.</summary>
    public Rect WorldBounds
    {
        get
        {
            var bounds = Bounds;
            var place = Object.WorldMatrix;
            var a = Vector3.Transform(new Vector3(bounds.Min, 0), place);
            var b = Vector3.Transform(new Vector3(bounds.Max, 0), place);
            var c = Vector3.Transform(new Vector3(bounds.Right, bounds.Y, 0), place);
            var d = Vector3.Transform(new Vector3(bounds.X, bounds.Top, 0), place);
            var min = Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d));
            var max = Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d));
            return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    /// <summary>Hands its quads to the painter, in its object's own units; colour, tint, glow and clipping are applied by the painter.</summary>
    protected internal abstract void Draw(Painter painter);
}

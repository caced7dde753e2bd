using System.Numerics;

namespace Stage;

/// <summary>Draws the widgets below it as one thing: above or below other panels, faded, and cut off at its clip region.</summary>
public class Panel : Component
{
    /// <summary>The higher is drawn above the lower.</summary>
    public int Depth { get; set; }

    /// <summary>Counts before the depth.</summary>
    public int SortingOrder { get; set; }

    public float Alpha { get; set; } = 1;

    public float FinalAlpha => throw new NotImplementedException();

    /// <summary>Whether it cuts off what lies outside its clip region.</summary>
    public bool Clips { get; set; }

    /// <summary>Centre and size, as the object sees them, before the offset.</summary>
    public Rect BaseClip { get; set; }

    /// <summary>Scrolling moves the object one way and this the other way.</summary>
    public Vector2 ClipOffset { get; set; }

    /// <summary>The clip region where it lies now.</summary>
    public Rect Clip => BaseClip with { X = BaseClip.X + ClipOffset.X, Y = BaseClip.Y + ClipOffset.Y };

    /// <summary>So many units inside the edges, things begin to fade.</summary>
    public Vector2 ClipSoftness { get; set; }

    /// <summary>Whether a point of the world is inside the clip regions of this panel and those above it.</summary>
    public bool IsVisible(Vector3 world) => throw new NotImplementedException();
}

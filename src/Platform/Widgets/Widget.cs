using System.Numerics;

namespace Stage;

/// <summary>
/// A rectangle on a screen that draws something. Lengths are units, 720 of which are the height of the screen; y grows upwards.
/// </summary>
public abstract class Widget : Component
{
    public float Width { get; set; } = 100;

    public float Height { get; set; } = 100;

    /// <summary>Within a panel, the higher is drawn above the lower; equals are drawn in the order of their objects.</summary>
    public int Depth { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Its own alpha, which is that of its colour. All widgets below it fade with it.</summary>
    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Its alpha multiplied by those of the widgets and panels above it.</summary>
    public float FinalAlpha => throw new NotImplementedException();

    public Pivot Pivot { get; set; } = Pivot.Center;

    public Anchor? LeftAnchor { get; set; }

    public Anchor? RightAnchor { get; set; }

    public Anchor? BottomAnchor { get; set; }

    public Anchor? TopAnchor { get; set; }

    public AnchorUpdate AnchorUpdate { get; set; } = AnchorUpdate.Always;

    /// <summary>Keeps the object's hit area, if it has one, as large as the widget.</summary>
    public bool SizesHitArea { get; set; } = true;

    /// <summary>The rectangle as the object sees it.</summary>
    public Rect LocalRect
    {
        get
        {
            var pivot = Pivot.Share();
            return new(-pivot.X * Width, -pivot.Y * Height, Width, Height);
        }
    }

    /// <summary>The panel that draws it: the nearest above.</summary>
    public Panel? Panel => throw new NotImplementedException();

    public bool IsAnchored => LeftAnchor != null || RightAnchor != null || BottomAnchor != null || TopAnchor != null;

    /// <summary>Ties all four sides to another object, each so many units inside it.</summary>
    public void AnchorTo(SceneObject target, float left = 0, float bottom = 0, float right = 0, float top = 0) =>
        throw new NotImplementedException();

    /// <summary>Takes the place that its anchors give it, now.</summary>
    public void UpdateAnchors() => throw new NotImplementedException();

    /// <summary>In the world, from the lower left clockwise.</summary>
    public void GetWorldCorners(Span<Vector3> corners) => throw new NotImplementedException();

    /// <summary>The next picture shows what changed. Properties call it by themselves.</summary>
    public void MarkChanged() => throw new NotImplementedException();

    /// <summary>Takes the size that its content has by nature.</summary>
    public virtual void MakePixelPerfect() { }
}

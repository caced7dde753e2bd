namespace Stage;

/// <summary>
/// A rectangle of a page and how it is placed. Lengths are units, 1280 x 720 of which are a screen, counted from the upper left corner of
/// the whole rectangle, to the right and down.
/// </summary>
public sealed record Picture(string Name, PicturePage Page)
{
    /// <summary>The rectangle on the page, from 0 to 1.</summary>
    public float U0 { get; init; }

    public float V0 { get; init; }

    public float U1 { get; init; } = 1;

    public float V1 { get; init; } = 1;

    /// <summary>Size of the whole rectangle, with the shadows and glows that reach beyond the thing itself.</summary>
    public float Width { get; init; }

    public float Height { get; init; }

    /// <summary>The point on which it stands, hangs or turns.</summary>
    public float PivotX { get; init; }

    public float PivotY { get; init; }

    /// <summary>
    /// How far shadows and glows reach beyond the thing itself, its body. Below 0 where the body has bare edges, which no page keeps.
    /// </summary>
    public Sides Bleed { get; init; }

    /// <summary>Size of the body: a cell for a piece, the rectangle that a widget fills.</summary>
    public float BodyWidth => Width - Bleed.Left - Bleed.Right;

    public float BodyHeight => Height - Bleed.Top - Bleed.Bottom;

    /// <summary>What keeps its size when the picture is stretched, counted from the edges of the whole; 0 where it is only scaled.</summary>
    public Sides Borders { get; init; }

    /// <summary>Where it hangs, if it is part of a figure.</summary>
    public PictureJoint? Joint { get; init; }

    public bool Stretches => Borders != default;

    /// <summary>
    /// It is about to be seen: its page comes to the graphics card meanwhile. Renderers and widgets say so when they are given a picture.
    /// </summary>
    public void Announce()
    {
        if (!Page.IsAnnounced) Drawing.Bring(Page);
    }
}

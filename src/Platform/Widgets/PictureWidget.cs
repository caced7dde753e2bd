namespace Stage;

public enum PictureFill
{
    /// <summary>Stretched by its borders where it has some, else scaled.</summary>
    Natural,
    Scaled,
    Sliced,
    Tiled,

    /// <summary>Only a part, by Amount.</summary>
    Filled,
}

public enum FillDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
    Clockwise,
    CounterClockwise,
}

/// <summary>Shows a picture; the widget's rectangle is the thing itself, its shadows and glows reach beyond.</summary>
public class PictureWidget : Widget
{
    /// <summary>The picture's name; an empty one shows nothing.</summary>
    public string PictureName { get; set; } = "";

    public Picture? Picture { get; set; }

    public PictureFill Fill { get; set; }

    public FillDirection Direction { get; set; }

    /// <summary>How much of it is seen, from 0 to 1.</summary>
    public float Amount { get; set; } = 1;

    public bool MirrorX { get; set; }

    public bool MirrorY { get; set; }
}

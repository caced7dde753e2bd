using System.Numerics;

namespace Stage;

public enum TextOverflow
{
    /// <summary>Written smaller until it fits.</summary>
    Shrink,

    /// <summary>Cut off where the rectangle ends.</summary>
    Clamp,

    /// <summary>The rectangle takes the size of the text.</summary>
    ResizeFreely,

    /// <summary>The rectangle keeps its width and becomes as high as the text needs.</summary>
    ResizeHeight,
}

public enum TextEffect
{
    None,
    Shadow,
    Outline,
    Outline8,
    DoubleShadow,
}

/// <summary>A text. What stands in brackets is markup: colours, bold, links and so on.</summary>
public class Label : Widget
{
    public string Text { get; set; } = "";

    /// <summary>The way to write: its letters, size, colours. Setting it sets the options below.</summary>
    public TextStyle Style { get; set; } = TextStyle.Body;

    public float FontSize { get; set; } = 20;

    public TextLayout.Alignment Alignment { get; set; }

    public TextOverflow Overflow { get; set; }

    public bool HasMarkup { get; set; } = true;

    /// <summary>0 is as many as there is room for.</summary>
    public int MaxLines { get; set; }

    public float SpacingX { get; set; }

    public float SpacingY { get; set; }

    /// <summary>A clamped text ends with "...".</summary>
    public bool HasEllipsis { get; set; }

    public TextEffect Effect { get; set; }

    public Color EffectColor { get; set; } = Color.Black;

    public Vector2 EffectDistance { get; set; } = Vector2.One;

    public bool HasGradient { get; set; }

    public Color GradientTop { get; set; } = Color.White;

    public Color GradientBottom { get; set; } = new(.7f, .7f, .7f);

    /// <summary>The text in the lines in which it is drawn.</summary>
    public string ProcessedText => throw new NotImplementedException();

    public Vector2 PrintedSize => throw new NotImplementedException();

    /// <summary>How many letters from the first on are seen; -1 all of them.</summary>
    public int VisibleLetters { get; set; } = -1;

    /// <summary>Moves single letters each time the label is drawn: by their number, in the order in which they are read.</summary>
    public Action<int, LetterPose[]>? MoveLetters { get; set; }

    /// <summary>The target of the link at a point of the world, or null.</summary>
    public string? LinkAt(Vector3 world) => throw new NotImplementedException();
}

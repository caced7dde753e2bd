using System.Numerics;

namespace Stage;

/// <summary>
/// The words that screens are written with; a file says <c>using static Stage.Ui</c> and puts them together:
/// <code>Column(12, Text("Goals", TextStyle.Lead), Row(48, goals), Button("green", "Play", 280, 84))</code>
/// Lengths are units of a screen that is 720 high.
/// </summary>
public static partial class Ui
{
    /// <summary>Below each other, centred; what grows is as wide as the column.</summary>
    public static Element Column(float gap, params ReadOnlySpan<Element> inside) => Flow("Column", BoxFlow.Column, gap, inside);

    /// <summary>Side by side, centred in height; what grows shares the width that is left.</summary>
    public static Element Row(float gap, params ReadOnlySpan<Element> inside) => Flow("Row", BoxFlow.Row, gap, inside);

    /// <summary>A sheet's painting and what there is to read, beside each other; in an upright window one above the other, where both are larger.</summary>
    public static Element Halves(float gap, Element painting, Element rest) => Row(gap, painting, rest).Add<TurnsWithWindow>();

    /// <summary>Equal cells, row by row.</summary>
    public static Element Grid(int columns, float gap, params ReadOnlySpan<Element> cells) =>
        Flow("Grid", BoxFlow.Grid, gap, cells).Shape(box => box.Columns = columns);

    /// <summary>One above the other, all in the middle.</summary>
    public static Element Stack(params ReadOnlySpan<Element> inside) => Flow("Stack", BoxFlow.Stack, 0, inside);

    public static Element Space(float width, float height = 0) => new("Space", box => (box.Least, box.FixedHeight) = (new(width, height), height));

    /// <summary>Takes up what is left of a row.</summary>
    public static Element Spring() => new Element("Spring").Growing();

    /// <summary>Wrapped text in the middle, its lines of about the same length.</summary>
    public static Element Text(string text, TextStyle? style = null) => Written(text, style ?? TextStyle.Body, TextLayout.Alignment.Center);

    /// <summary>Text that begins at the left and takes all the width there is.</summary>
    public static Element Line(string text, TextStyle? style = null) => Written(text, style ?? TextStyle.Body, TextLayout.Alignment.Left).Growing();

    /// <summary>A picture as high as asked; 0 is its own size.</summary>
    public static Element Icon(string picture, float height = 0) =>
        new Element("Icon", box => box.FixedHeight = height).Add<PictureWidget>(widget => widget.PictureName = picture);

    /// <summary>A flat mark in a colour.</summary>
    public static Element Mark(string picture, float size, Color color) => Icon(picture, size).With<PictureWidget>(widget => widget.Color = color);

    /// <summary>A stretched picture behind an element, with room on all sides.</summary>
    public static Element Frame(string picture, float across, float down, Element inside) => new Element(
        "Frame", box => box.Padding = new(across, down), inside).Add<PictureWidget>(widget => widget.PictureName = picture);

    private static Element Flow(string name, BoxFlow flow, float gap, ReadOnlySpan<Element> inside) =>
        new(name, box => (box.Flow, box.Gap) = (flow, gap), inside);

    private static Element Written(string text, TextStyle style, TextLayout.Alignment alignment) => new Element("Text").Add<Label>(label =>
    {
        label.Style = style;
        label.Text = text;
        label.Alignment = alignment;
    });

    /// <summary>A stretched picture behind something in its middle, with room at both ends.</summary>
    private static Element Plated(string name, string picture, float least, float height, float room, float lift, Element inside) => new Element(
        name, box => (box.Least, box.FixedHeight, box.Padding, box.Lift) = (new(least, 0), height, new(room, 0), lift), inside)
        .Add<PictureWidget>(widget => widget.PictureName = picture);
}

/// <summary>
/// The measures of a sheet with a painting all across it, and below that rows of the same width. In an upright window the sheet is narrower, so that all on it
/// is larger: more is seen of the painting then, and what stood side by side stands in several rows. Whoever turns his window while such a sheet is open sees
/// the same things in their other places: nothing is made anew, so whatever flies or is being told goes on.
/// </summary>
public static class WideSheet
{
    private const float Usual = 900, Narrow = 620;
    private const float PaintingShape = 720 / 1280f;

    public static bool IsNarrow => Screen.Aspect < 1;

    public static float Width => IsNarrow ? Narrow : Usual;

    /// <summary>All across the sheet, and usually so high; a narrow sheet shows the whole of it.</summary>
    /// <param name="view">An <see cref="EventView"/> of that width and height.</param>
    public static Element Painting(float usualHeight, Func<float, float, Element> view) =>
        View(new(Usual, usualHeight), new(Narrow, Narrow * PaintingShape), view);

    /// <summary>A painting with measures of its own.</summary>
    public static Element View(Vector2 usual, Vector2 narrow, Func<float, float, Element> view)
    {
        var size = IsNarrow ? narrow : usual;
        return view(size.X, size.Y).Do(built => built.GetBelow<EventView>(true)!.Object.Add<TurnsWithWindow>(turning =>
            turning.Shape = (box, _) => (box.FixedWidth, box.FixedHeight) = IsNarrow ? (narrow.X, narrow.Y) : (usual.X, usual.Y)));
    }

    /// <summary>Side by side, or so many in each row of a narrow sheet.</summary>
    public static Element Cards(float gap, int inNarrowRow, params ReadOnlySpan<Element> cards) =>
        Ui.Row(gap, cards).Turning((row, _) => (row.Flow, row.Columns) = IsNarrow ? (BoxFlow.Grid, inNarrowRow) : (BoxFlow.Row, 1));

    /// <summary>In the middle of a place that is as wide as the sheet, or by so much less.</summary>
    public static Element Across(this Element part, float height, float less = 0) => part.Sized(Width - less, height).Wide(() => Width - less);

    /// <summary>As wide as it should be just now.</summary>
    public static Element Wide(this Element part, Func<float> width) => part.Turning((box, _) => box.FixedWidth = width());
}

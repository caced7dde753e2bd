/// <summary>
/// The measures of a sheet with a painting all across it, and below that rows of the same width. In an upright window the sheet is narrower, so that all on it
/// is larger: more is seen of the painting then, and what stood side by side stands in several rows.
/// </summary>
public static class WideSheet
{
    private const float Usual = 900, Narrow = 620;
    private const float PaintingShape = 720 / 1280f;

    public static bool IsNarrow => Screen.Aspect < 1;

    public static float Width => IsNarrow ? Narrow : Usual;

    /// <summary>Of the painting; a narrow sheet shows the whole of it.</summary>
    public static float SceneHeight(float usual) => IsNarrow ? Narrow * PaintingShape : usual;

    /// <summary>Side by side, or so many in each row of a narrow sheet.</summary>
    public static Element Cards(float gap, int inNarrowRow, params ReadOnlySpan<Element> cards) =>
        IsNarrow ? Ui.Grid(inNarrowRow, gap, cards) : Ui.Row(gap, cards);
}

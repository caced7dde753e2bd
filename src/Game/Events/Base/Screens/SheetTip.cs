using System.Collections;
using static Stage.Ui;

/// <summary>A sentence about something on a sheet. It stays until the next click, wherever that is.</summary>
public static class SheetTip
{
    private const float Width = 330;
    private const float WidthOfLine = 480;
    private const float Above = 80;
    private const float Tail = 18, ShortTail = 10;
    private const int InFront = 20;

    /// <param name="isKnown">The player has done what it says: then he needn't read it.</param>
    /// <param name="above">So far over its place, in its own units.</param>
    public static IEnumerator Tell(SceneObject sheet, SceneObject about, string words, Func<bool>? isKnown = null, float above = Above) =>
        Show(sheet, () => On(words, above), about, isKnown);

    /// <summary>
    /// It stands at the left of it, where the sheet has its painting: so it hides nothing that can be read. In an upright window there is no room
    /// beside anything: there it hangs below, since above it there is a heading. On something large it lies.
    /// </summary>
    /// <param name="lower">
    /// So far below its middle, where there is something to read at the left, too: in one line, so that it fits between. In an upright window, that is what
    /// it may cover below.
    /// </param>
    public static IEnumerator TellBeside(SceneObject sheet, SceneObject about, string words, Func<bool>? isKnown = null, float lower = 0) =>
        Show(sheet,
            () => !IsUpright ? Beside(words, lower)
                : about.Get<Box>() is { Size.Y: > 2 * Above } ? On(words, Above)
                : lower > 0 ? Between(words)
                : Below(words),
            about, isKnown);

    /// <summary>For what stands right below a heading.</summary>
    public static IEnumerator TellBelow(SceneObject sheet, SceneObject about, string words, Func<bool>? isKnown = null) =>
        Show(sheet, () => Below(words), about, isKnown);

    private static bool IsUpright => Screen.Width < Screen.Height;

    private static Placed On(string words, float above) => new(Tip(words, Width, .5f), (_, _, scale) => new(0, above * scale));

    private static Placed Beside(string words, float lower) => lower == 0
        ? new(Paper(words).Over(1, .5f, Icon("tip-tail", Tail).Do(static tail => tail.Angle = 90), Tail * .45f),
            static (tip, about, _) => new(-(about.X + tip.X) / 2 - Tail, 0))
        : new(Paper(words, WidthOfLine).Over(1, 0, Icon("tip-tail", Tail).Do(static tail => tail.Angle = 135), -Tail * .1f, Tail * .1f),
            (tip, about, scale) => new(-(about.X + tip.X) / 2, -tip.Y / 2 - lower * scale));

    private static Placed Below(string words) => new(
        Paper(words).Over(.5f, 0, Icon("tip-tail", Tail).Do(static tail => tail.Angle = 180), 0, -Tail * .45f),
        static (tip, about, _) => new(0, -(about.Y + tip.Y) / 2 - Tail));

    /// <summary>No higher than the line below it.</summary>
    private static Placed Between(string words) => new(
        Paper(words, WidthOfLine, 4).Over(.5f, 0, Icon("tip-tail", ShortTail).Do(static tail => tail.Angle = 180), 0, -ShortTail * .45f),
        static (tip, about, _) => new(0, -(about.Y + tip.Y) / 2 - ShortTail / 2));

    private static Element Paper(string words, float width = Width, float padding = 10) =>
        Frame("tip", 16, padding, Text(words, TextStyle.Note with { Color = TextStyle.Cream })).Shape(box => box.MostWidth = width);

    private static IEnumerator Show(SceneObject sheet, Func<Placed> make, SceneObject about, Func<bool>? isKnown)
    {
        var isRead = false;
        while (!isRead && isKnown?.Invoke() != true)
        {
            var (isUpright, placed) = (IsUpright, make());
            var tip = placed.Words.AsButton()
                .Named("Tip")
                .Add<OnClickOutside>(click => click.OnClick = [() => isRead = true])
                .Add<Panel>(static panel => panel.Depth = InFront)
                .Build(sheet);
            tip.LocalScale = new(isUpright ? MostInNarrowWindow : 1); // a screen's units are small there
            tip.Get<Box>()!.LayOutNow();
            while (!isRead && isKnown?.Invoke() != true && isUpright == IsUpright)
            {
                tip.Position = about.Position; // the sheet may still be coming, or be laid out anew
                var scale = about.WorldScale.X / sheet.WorldScale.X;
                tip.LocalPosition += new Vector3(placed.Way(tip.Get<Box>()!.Size * tip.LocalScale.X, (about.Get<Box>()?.Size ?? default) * scale, scale), 0);
                yield return null;
            }

            tip.Destroy();
        }
    }

    /// <param name="Way">From the middle of what it is about to its own, by the sizes of both, and how large the other's units are on the sheet.</param>
    private sealed record Placed(Element Words, Func<Vector2, Vector2, float, Vector2> Way);
}

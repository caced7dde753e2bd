using System.Collections;
using static Stage.Ui;

/// <summary>A sentence about something on a sheet. It stays until the next click, wherever that is.</summary>
public static class SheetTip
{
    private const float Width = 330;
    private const float Above = 80;
    private const float Tail = 18;
    private const int InFront = 20;

    /// <param name="isKnown">The player has done what it says: then he needn't read it.</param>
    /// <param name="above">So far over its place.</param>
    public static IEnumerator Tell(SceneObject sheet, SceneObject about, string words, Func<bool>? isKnown = null, float above = Above) =>
        Show(sheet, about, Tip(words, Width, .5f), _ => new(0, above), isKnown);

    /// <summary>
    /// It stands at the left of it, where the sheet has its painting: so it hides nothing that can be read. In an upright window there is no room
    /// beside anything: there it hangs below, since above it there is a heading. On something large it lies.
    /// </summary>
    public static IEnumerator TellBeside(SceneObject sheet, SceneObject about, string words, Func<bool>? isKnown = null)
    {
        var size = SizeOf(about);
        if (Screen.Width < Screen.Height) return size.Y > 2 * Above ? Tell(sheet, about, words, isKnown) : TellBelow(sheet, about, words, isKnown);
        return Show(sheet, about, Paper(words).Over(1, .5f, Icon("tip-tail", Tail).Do(static tail => tail.Angle = 90), Tail * .45f),
            tip => new(-(size.X + tip.Size.X) / 2 - Tail, 0), isKnown);
    }

    /// <summary>For what stands right below a heading.</summary>
    public static IEnumerator TellBelow(SceneObject sheet, SceneObject about, string words, Func<bool>? isKnown = null) =>
        Show(sheet, about, Paper(words).Over(.5f, 0, Icon("tip-tail", Tail).Do(static tail => tail.Angle = 180), 0, -Tail * .45f),
            tip => new(0, -(SizeOf(about).Y + tip.Size.Y) / 2 - Tail), isKnown);

    private static Vector2 SizeOf(SceneObject thing) => thing.Get<Box>()?.Size ?? default;

    private static Element Paper(string words) =>
        Frame("tip", 16, 10, Text(words, TextStyle.Note with { Color = TextStyle.Cream })).Shape(static box => box.MostWidth = Width);

    private static IEnumerator Show(SceneObject sheet, SceneObject about, Element words, Func<Box, Vector2> way, Func<bool>? isKnown)
    {
        var isRead = false;
        var tip = words.AsButton()
            .Named("Tip")
            .Add<OnClickOutside>(click => click.OnClick = [() => isRead = true])
            .Add<Panel>(static panel => panel.Depth = InFront)
            .Build(sheet);
        while (!isRead && isKnown?.Invoke() != true)
        {
            tip.Position = about.Position; // the sheet may still be coming, or be laid out anew
            tip.LocalPosition += new Vector3(way(tip.Get<Box>()!), 0);
            yield return null;
        }

        tip.Destroy();
    }
}

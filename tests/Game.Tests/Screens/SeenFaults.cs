using System.Numerics;
using Stage;
using Xunit;

/// <summary>What somebody who looks at a screen would call a fault: words that are cut off or lie on others, and buttons that can't be pressed.</summary>
public static class SeenFaults
{
    /// <summary>In units. Less than this nobody sees.</summary>
    private const float Slack = 4;

    /// <summary>What nobody reads from an armchair.</summary>
    private const float SmallestLetters = 15;

    public static void Refuse(IEnumerable<string> faults)
    {
        if (string.Join(Environment.NewLine, faults) is { Length: > 0 } all) Assert.Fail(all);
    }

    /// <summary>Of the words below a thing.</summary>
    public static IEnumerable<string> OfWords(SceneObject root, float smallest = SmallestLetters)
    {
        var window = UiRoot.Area.Grow(Slack);
        var labels = root.AllBelow<Label>()
            .Where(static label => label.Text.Trim() != "" && label.FinalAlpha > .1f && label.Object.GetAbove<ScrollView>() == null)
            .Select(static label => (Label: label, Area: PlaceOf(label)))
            .Where(static one => one.Area.Height > 1).ToArray();
        foreach (var (label, area) in labels)
        {
            var path = label.Object.Path;
            if (LettersIn(label.ProcessedText) < LettersIn(label.Text)) yield return $"{path} is cut off";
            if (label.FinalFontSize * area.Height / label.PrintedSize.Y < smallest - .1f) yield return $"{path} is too small";
            if (!window.Contains(area.Min) || !window.Contains(area.Max)) yield return $"{path} leaves the screen";
            if (!IsSign(label.Object) && label.Object.GetAbove<Button>()?.Get<HitArea>() is { } press && label.PrintedSize.X > press.Size.X + Slack)
                yield return $"{path} is wider than its button";
            foreach (var (other, place) in labels)
                if (string.CompareOrdinal(path, other.Object.Path) < 0
                    && !TakeTurns(label.Object, other.Object)
                    && !IsTip(label.Object)
                    && !IsTip(other.Object)
                    && AreOverEachOther(area, place))
                    yield return $"{path} lies on {other.Object.Path}";
        }
    }

    /// <summary>It has no title, or a button without a word, or nothing but both.</summary>
    public static bool IsEmpty(SceneObject sheet)
    {
        var words = sheet.AllBelow<Label>().ToLookup(static label => label.Object.Path.Contains("/Title/", StringComparison.Ordinal));
        return words[true].Any(IsMute)
            || words[false].Count(static label => !IsMute(label)) < 2 && !sheet.AllBelow<PictureWidget>().Exists(IsShown)
            || sheet.AllBelow<Button>().Exists(static button => button.Object.AllBelow<Label>() is { Count: > 0 } own
                && own.TrueForAll(IsMute) && !button.Object.AllBelow<PictureWidget>().Exists(IsShown));

        static bool IsMute(Label label) => string.IsNullOrWhiteSpace(label.Text);
        static bool IsShown(PictureWidget picture) => picture.Object.Name == "Icon" && picture.PictureName != "";
    }

    /// <summary>Of the buttons below a thing: each lies in the window, on none of the others, and hears the mouse that points at its middle.</summary>
    public static IEnumerable<string> OfButtons(SceneObject root)
    {
        var window = UiRoot.Area.Grow(Slack);
        var buttons = Buttons(root).ToArray();
        foreach (var button in root.AllBelow<Button>())
            if (button.Get<HitArea>() is { Size.X: <= 1 }) yield return $"{button.Object.Path} is too small to be hit";
        foreach (var (button, area) in buttons)
        {
            var hit = UiPointer.ObjectAt(area.Center / UiRoot.ScreenSize + new Vector2(.5f));
            if (!window.Contains(area.Min) || !window.Contains(area.Max)) yield return $"{button.Path} leaves the screen";
            else if (!hit.Exists()) yield return $"{button.Path} can't be pressed";
            else if (!hit.IsBelow(button) && !button.IsBelow(hit) && !IsTip(hit) && !(hit.IsBelow(root) && TakeTurns(button, hit)))
                yield return $"{button.Path} can't be pressed: {hit.Path} lies there";
            foreach (var (other, place) in buttons)
                if (string.CompareOrdinal(button.Path, other.Path) < 0 && !button.IsBelow(other) && !other.IsBelow(button) && !IsTip(button)
                    && !IsTip(other) && !TakeTurns(button, other) && ShareMuch(area, place))
                    yield return $"{button.Path} lies on {other.Path}";
        }
    }

    /// <summary>Something that has to be seen whole, and what can be pressed before it.</summary>
    public static IEnumerable<string> Before(SceneObject thing, SceneObject root)
    {
        var area = thing.AllBelow<Widget>()
            .Where(static widget => widget.FinalAlpha > .1f && widget is not FlatWidget)
            .Select(static widget => InSight.Of(widget.Object)!.Value)
            .Aggregate(static (all, one) => all.Union(one));
        return from button in Buttons(root) where AreOverEachOther(area, button.Area) select $"{button.Object.Path} hides a part of {thing.Path}";
    }

    private static IEnumerable<(SceneObject Object, Rect Area)> Buttons(SceneObject root) =>
        from button in root.AllBelow<Button>()
        where button is { IsUsable: true, IsRunning: true }
            && button.Get<HitArea>() is { IsRunning: true }
            && button.Object.GetAbove<ScrollView>() == null
            && button.Face.OrNull() is not { FinalAlpha: < .1f }
        where button.Object.GetAbove<Panel>().OrNull()?.IsVisible(button.Object.ToWorld(button.Get<HitArea>()!.Center)) != false
        let area = PlaceOf(button.Get<HitArea>()!)
        where area.Height > 1 && !(area.Contains(UiRoot.Area.Min) && area.Contains(UiRoot.Area.Max)) // a click anywhere is no fault
        select (button.Object, area);

    /// <summary>Small things can be touched a little beside them, too, and some lie on a large one.</summary>
    private static bool ShareMuch(Rect one, Rect other)
    {
        var shared = one.Intersect(other);
        return shared.Width * shared.Height > MathF.Max(one.Width * one.Height, other.Width * other.Height) / 3;
    }

    /// <summary>It hangs at the edge of a picture, and may stand out.</summary>
    private static bool IsSign(SceneObject words) => words.Parent?.Get<Box>() is { Over: not null } || words.Parent?.Parent?.Get<Box>() is { Over: not null };

    /// <summary>The next click takes it away.</summary>
    private static bool IsTip(SceneObject words) => words.GetAbove<OnClickOutside>().Exists();

    /// <summary>Small things can be touched a little beside them, too.</summary>
    private static bool IsMostlyBelow(Rect one, Rect other)
    {
        var shared = one.Intersect(other);
        return shared.Width * shared.Height > MathF.Min(one.Width * one.Height, other.Width * other.Height) / 3;
    }

    private static bool AreOverEachOther(Rect one, Rect other) => one.Intersect(other) is { Width: > Slack, Height: > Slack };

    /// <summary>Of what lies in a stack, the game shows one at a time; a dialog that knows nothing shows all.</summary>
    private static bool TakeTurns(SceneObject one, SceneObject other)
    {
        var shared = one;
        while (!other.IsBelow(shared)) shared = shared.Parent!;
        return shared.Get<Box>() is { Flow: BoxFlow.Stack };
    }

    private static Rect PlaceOf(HitArea area) =>
        Seen(area.Object, area.Center.AsVector2() - area.Size.AsVector2() / 2, area.Center.AsVector2() + area.Size.AsVector2() / 2);

    /// <summary>Where the letters stand.</summary>
    private static Rect PlaceOf(Label label)
    {
        var (size, room) = (label.PrintedSize, label.LocalRect);
        var share = label.Alignment switch
        {
            TextLayout.Alignment.Left => 0,
            TextLayout.Alignment.Right => 1,
            TextLayout.Alignment.Center => .5f,
            _ => label.Pivot.Share().X,
        };
        var corner = new Vector2(room.Left + (room.Width - size.X) * share, room.Bottom + (room.Height - size.Y) * label.Pivot.Share().Y);
        return Seen(label.Object, corner, corner + size);
    }

    private static Rect Seen(SceneObject thing, Vector2 least, Vector2 most)
    {
        var camera = Camera.Of(thing.Layer)!;
        return Rect.Between(InSight.On(camera, thing.ToWorld(new(least, 0))), InSight.On(camera, thing.ToWorld(new(most, 0))));
    }

    private static int LettersIn(string text) => (TextLayout.StripSymbols(text) ?? "").Count(static letter => !char.IsWhiteSpace(letter) && letter != '\u200B');
}

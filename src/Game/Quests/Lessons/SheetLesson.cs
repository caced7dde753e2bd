using System.Collections;

/// <summary>
/// Marzel explains one thing on a sheet, which lies in the light meanwhile. The next click, wherever it is, does what it always does, and he has said it.
/// Enter only goes on: whoever listens doesn't mean the sheet's own button.
/// </summary>
public static class SheetLesson
{
    /// <param name="about">Is looked for anew when the sheet is laid out anew.</param>
    /// <param name="heard">Also when the sheet is closed: he doesn't say it each time.</param>
    public static IEnumerator Tell(SceneObject sheet, Func<SceneObject?> about, string words, Action heard)
    {
        // The player may have gone on to another one.
        yield return Wait.Until(() => Dialogs.IsOnTop(sheet));
        if (!about().Exists()) yield break; // and done there what this is about
        var isOver = false;
        var lesson = sheet.AddChild("Lesson");
        lesson.Add<OnGone>(gone => gone.Action = () =>
        {
            Spotlight.Hide();
            FTUENotifDialog.HideDialog();
            heard();
            isOver = true;
        });
        lesson.Add<OnClickOutside>(click => click.OnClick = [lesson.Destroy]);
        lesson.Add<GoesOnWithKeys>();
        UiKeys.Foremost = lesson;
        Spotlight.Show(() => about().OrNull() is { } thing ? InSight.Of(thing) : null); // the whole of it, not only what can be pressed there
        Spotlight.Soften();
        FTUENotifDialog.Explain(words);
        yield return Wait.Until(() => isOver);
    }

    private sealed class GoesOnWithKeys : Component, IWidgetEvents
    {
        bool IWidgetEvents.OnKey(Key key)
        {
            if (key is not (Key.Enter or Key.Space)) return false;
            Object.Destroy();
            return true;
        }
    }
}

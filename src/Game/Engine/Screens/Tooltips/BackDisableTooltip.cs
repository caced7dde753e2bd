/*
 * Shows a short notice near the lower edge that fades in, stays, fades out and destroys itself.
 * Write puts the component and its frame on an object; creation makes it the Instance, and the
 * first run places it and starts the routine.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>A few words for whoever presses Escape while there is no way back. They go by themselves.</summary>
public class BackDisableTooltip : Component
{
    private const float FadeSeconds = .2f;
    private const float ReadingSeconds = 1.4f;
    private const float AboveLowerEdge = 32;

    public static BackDisableTooltip? Instance { get; private set; }

    public override void Destroy() => Object.Destroy();

    internal static void Write(SceneObject tooltip)
    {
        tooltip.Add<BackDisableTooltip>();
        Frame("panel-small", 22, 10, Text(QLoc.T("Dialogs", "BackDisabled"))).Build(tooltip);
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnFirstRun()
    {
        // With a screen 720 high, y is 32 - 360 = -328, counted from the middle.
        Object.LocalPosition = new(0, AboveLowerEdge - UiRoot.ScreenSize.Y / 2, 0); // beside what the player is looking at
        StartRoutine(ComeAndGo());
    }

    protected override void OnDestroyed()
    {
        // A newer tooltip may have taken the place already, and must not be cleared by the older
        // one's end.
        if (Instance == this) Instance = null;
    }

    private IEnumerator ComeAndGo()
    {
        var panel = Get<Panel>()!;
        panel.Alpha = 0;
        panel.FadeTo(1, FadeSeconds);
        // The wait includes the fade that has just begun: .2 + 1.4 = 1.6 seconds, of which 1.4 are
        // at full strength.
        yield return Wait.Seconds(FadeSeconds + ReadingSeconds);
        panel.FadeTo(0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        Destroy();
    }
}

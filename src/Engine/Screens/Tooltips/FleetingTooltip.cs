using System.Collections;
using static Stage.Ui;

/// <summary>A few words at the lower edge, beside what the player is looking at. They go by themselves.</summary>
public abstract class FleetingTooltip : Component
{
    private const float FadeSeconds = .2f;
    private const float ReadingSeconds = 1.4f;
    private const float SecondsForLetter = .025f;
    private const float AboveLowerEdge = 32;
    private const float BelowThing = 58;
    private const int AboveDialogs = 8000;

    /// <summary>What the words are about: they stand below it, and without it at the lower edge.</summary>
    public SceneObject? Thing;

    public override void Destroy() => Object.Destroy();

    public static void Register(string path, Action<SceneObject> write) => Templates.Add(path, tooltip =>
    {
        tooltip.Add<Panel>(static panel => panel.Depth = AboveDialogs);
        write(tooltip);
    });

    protected static void Write<T>(SceneObject tooltip, string key) where T : FleetingTooltip, new()
    {
        tooltip.Add<T>();
        Frame("panel-small", 22, 10, Text(QLoc.T("Dialogs", key))).Build(tooltip);
    }

    protected override void OnFirstRun()
    {
        Object.LocalPosition = FindPlace();
        StartRoutine(ComeAndGo());
    }

    protected virtual Vector3 FindPlace() => Thing.OrNull() is { } thing
        ? Object.Parent!.ToLocal(thing.Position) - new Vector3(0, BelowThing, 0)
        : new(0, AboveLowerEdge - UiRoot.ScreenSize.Y / 2, 0);

    private IEnumerator ComeAndGo()
    {
        var panel = Get<Panel>()!;
        panel.Alpha = 0;
        panel.FadeTo(1, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds + ReadingSeconds + SecondsForLetter * (Object.GetBelow<Label>()?.Text.Length ?? 0));
        panel.FadeTo(0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        Destroy();
    }
}

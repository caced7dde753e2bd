using static Stage.Ui;

/// <summary>Explains an event. It comes by itself when the event begins, and whenever the player touches the "?" on the event's own page.</summary>
/// <param name="scene">320 x 400.</param>
/// <param name="button">What it leads to.</param>
/// <param name="tellsAll">He has asked for it.</param>
public sealed class EventInfoDialog(IEventTypeContext live, Element scene, string button, bool tellsAll = false) : ModalDialog, IHidesHud, IFollows
{
    public const float SceneWidth = EventAbout.ViewWidth;
    public const float SceneHeight = EventAbout.ViewHeight;

    private const string Started = "Start";

    /// <summary>He wants to go there, and hasn't just closed it.</summary>
    public bool IsStarted => Result == Started;

    public static EventInfoDialog Example => new(
        CountingEventContext.Example,
        EventView.Layout("honey-meadow", SceneWidth, SceneHeight, .24f, static meadow => EventView.Figure(meadow, "marzel", 322, 664, 350, "wave")),
        Say("OK"));

    public object? Facts => live.SecondsLeft > 0 ? live.CurrentEventId : null;

    public Element Layout()
    {
        var look = live.CurrentEventInstance?.UIData ?? new();
        return EventAbout.Layout(
            look.ribbon,
            Say(look.texts + "_Title"), Say(look.texts + "_Story"), scene.WithTimer(live),
            [.. (look.infoIcons ?? []).Select((icon, i) => (icon, live.manager.OrNull()?.GetInfo(i + 1) ?? ""))],
            Button("green", button, 260, 76).Named("Start").OnEnter().Answers(Started), tellsAll).CanClose();
    }
}

using static Stage.Ui;

/// <summary>Says how long an event still goes on.</summary>
public sealed class EventTimer : Component
{
    private const float Height = 34;

    public IEventTypeContext? Event;

    private Label _label = null!;

    public static Element Layout(IEventTypeContext? live) => Timer(TextOf(live), Height).Add<EventTimer>(timer => timer.Event = live);

    protected override void OnFirstRun()
    {
        _label = Object.GetBelow<Label>(true)!;
        JXEngineNotifications.PeriodicUpdate1sec += Tell;
        Tell();
    }

    protected override void OnDestroyed() => JXEngineNotifications.PeriodicUpdate1sec -= Tell;

    private static string TextOf(IEventTypeContext? live) =>
        live is { SecondsLeft: > 0 and var seconds } ? LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(seconds) : QLoc.T("Dialogs", "Event_Ended");

    private void Tell() => _label.Text = TextOf(Event);
}

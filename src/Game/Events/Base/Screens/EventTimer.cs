using static Stage.Ui;

/// <summary>Says how long something still goes on.</summary>
public sealed class EventTimer : Component
{
    private const float Height = 34;
    private const int Hour = 3600;

    public Func<string> Says = static () => "";

    private Label _label = null!;

    public static Element Layout(IEventTypeContext? live) => Layout(() => TextOf(live));

    /// <summary>The same as its button at home.</summary>
    public static Element Layout(IEventAtHome? one) => Layout(() => one == null ? "" : EventsAtHome.TimeLeft(one.NextTimestamp));

    public static Element Layout(Func<string> says) => Timer(says(), Height).Add<EventTimer>(timer => timer.Says = says);

    /// <param name="left">In seconds.</param>
    public static Element Layout(Func<long> left) => Layout(() => LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(Math.Max(0, left())));

    /// <summary>Where there is little room: whole hours, and minutes only in the last one.</summary>
    public static string InShort(long seconds) =>
        LocaleFormatter.formatRelativeTimeRoundedToMinUnits(seconds > Hour ? seconds - seconds % Hour : Math.Max(0, seconds));

    protected override void OnFirstRun()
    {
        _label = Object.GetBelow<Label>(true)!;
        JXEngineNotifications.PeriodicUpdate1sec += Tell;
        Tell();
    }

    protected override void OnDestroyed() => JXEngineNotifications.PeriodicUpdate1sec -= Tell;

    private static string TextOf(IEventTypeContext? live) =>
        live is { SecondsLeft: > 0 and var seconds } ? LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(seconds) : QLoc.T("Dialogs", "Event_Ended");

    private void Tell() => _label.Text = Says();
}

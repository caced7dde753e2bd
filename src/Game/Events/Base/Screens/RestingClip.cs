using MarzelMatch.Events;
using Stage;
using static Stage.Ui;

/// <summary>How long it is to the next clip of an event's own page. When there is none today, nothing is there.</summary>
public static class RestingClip
{
    public static Element Layout(BaseEvent_TimerWatchToEarn? offer) => offer.OrNull() is not { IsResting: true } resting ? Space(0)
        : Row(8, Icon("film", 26), Text("", TextStyle.Note).Add<EventTimer>(timer => timer.Says = () =>
            QLoc.T2("Dialogs", "Event_WatchAgain", "time", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(resting.CoolDownTimeLeft)))).Named("Rest");
}

/// <summary>What goes on now. A few have their button at home; the rest stand in the menu.</summary>
public static class EventsAtHome
{
    public const int MostAtSide = 3;

    private static List<IEventAtHome> _others = [];

    /// <summary>Whoever waits with a gift first, then whoever stays longest.</summary>
    public static IEnumerable<IEventAtHome> All => (EventManager.Instance.OrNull()?.GetAllEventManagers() ?? []).Concat(_others)
        .Where(static one => one.IsAtHome).OrderByDescending(static one => one.HasGift).ThenByDescending(static one => one.EndTimestamp);

    /// <summary>For a feature that is no kind of event.</summary>
    public static void Add(IEventAtHome feature) => _others.Add(feature);

    public static void Remove(IEventAtHome feature) => _others.Remove(feature);

    public static string TimeLeft(long end) =>
        LocaleFormatter.formatRelativeTimeRoundedToMinUnits(Math.Max(0, end - JXTime.CurrentServerTimeWithOffsetAndFallback));
}

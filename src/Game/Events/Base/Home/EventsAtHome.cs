/// <summary>What goes on now. A few have their button at home; the rest stand in the menu.</summary>
public static class EventsAtHome
{
    public const int MostAtSide = 3;

    private const long LeastForNew = JXTime.SECONDS_IN_A_DAY;

    private static List<IEventAtHome> _others = [];

    /// <summary>Whoever waits with a gift first, then whoever stays longest.</summary>
    public static IEnumerable<IEventAtHome> All =>
        Known.Where(IsOn).OrderByDescending(static one => one.HasGift).ThenByDescending(static one => one.EndTimestamp);

    public static bool IsAnyEventOn => Known.Any(static one => one.IsEvent && IsOn(one));

    private static IEnumerable<IEventAtHome> Known => (EventManager.Instance.OrNull()?.GetAllEventManagers() ?? []).Concat(_others);

    /// <summary>For a feature that is no kind of event.</summary>
    public static void Add(IEventAtHome feature) => _others.Add(feature);

    public static void Remove(IEventAtHome feature) => _others.Remove(feature);

    /// <summary>
    /// Whoever meets something for the first time has at least a day of it, or half of what is shorter. It ends for everybody at once, so later he isn't led
    /// there any more, and meets its next round. Who knows it may begin it late.
    /// </summary>
    public static bool IsOffered(IEventAtHome one) => one.IsKnown || one.HasGift || HasTimeForNew(one.StartTimestamp, one.EndTimestamp);

    /// <summary>Both in Unix seconds.</summary>
    public static bool HasTimeForNew(long start, long end) =>
        end - JXTime.CurrentServerTimeWithOffsetAndFallback >= Math.Min(LeastForNew, (end - start) / 2);

    public static string TimeLeft(long end) =>
        LocaleFormatter.formatRelativeTimeRoundedToMinUnits(Math.Max(0, end - JXTime.CurrentServerTimeWithOffsetAndFallback));

    private static bool IsOn(IEventAtHome one) => one.IsAtHome && IsOffered(one);
}

/*
 * Turns enums, flags and ranges into plain strings, numbers and maps. Flags become lists of names
 * through Names, which lowers just the first letter, whereas StringValue lowers the whole word.
 */
using System.Numerics;

namespace Orvane.Qkit.Services.Conversation;

/// <summary>How the words of this service are written.</summary>
public static class ConversationServiceExtensions
{
    public static string StringValue(this AccessType value) => value.ToString().ToLowerInvariant();
    public static string StringValue(this Permission value) => value.ToString().ToLowerInvariant();
    public static List<string> ListValue(this Permission flags) => Names(flags);
    public static List<string> ListValue(this ConversationFilter flags) => Names(flags);
    public static List<string> ListValue(this SubscribersFilter flags) => Names(flags);
    public static List<string> ListValue(this JoinFilter flags) => Names(flags);

    /// <summary>The places of the bits that are set.</summary>
    public static List<int> ListValue(this ReportCategoryCode flags)
    {
        var places = new List<int>();
        // Clears the lowest set bit at each turn: binary 1010 gives place 1, becomes 1000, gives
        // place 3 and ends at 0, so the list is [1, 3].
        for (var bits = (uint)flags; bits != 0; bits &= bits - 1) places.Add(BitOperations.TrailingZeroCount(bits));
        return places;
    }

    /// <summary>
    /// Open ends are left out: new Range(20) gives a map with nothing but limit 20.
    /// </summary>
    public static JsonMap ToDictionary(this Range range)
    {
        var map = new JsonMap();
        if (range.Begin != long.MinValue) map["begin"] = range.Begin;
        if (range.End != long.MaxValue) map["end"] = range.End;
        if (range.Limit > 0) map["limit"] = range.Limit;
        return map;
    }

    /// <summary>
    /// A member that combines several bits is listed beside its parts when all its bits are set.
    /// </summary>
    private static List<string> Names<T>(T flags) where T : struct, Enum =>
        [.. Enum.GetValues<T>()
            .Where(value => flags.HasFlag(value))
            .Select(static value => char.ToLowerInvariant(value.ToString()[0]) + value.ToString()[1..])];
}

/*
 * Holds what an answer says about the board beside its scores. Read looks under "metadata" and
 * then under the board's id, and gives null when either is missing, so a result may have none.
 * Times and numbers that are missing become null, while the list of windows that Read makes may be
 * empty but isn't null.
 */
using Orvane.Core.Util;

namespace Orvane.Qkit.Services.LeaderboardV2;

/// <summary>The board itself: whether its period runs, and until when.</summary>
public sealed class LeaderboardMetadata(
    bool isActive, DateTime? startTime, DateTime? endTime, TimeSpan? timeLeft, long? periodNumber, int? card, List<LeaderboardMetadata.ActiveWindow> inWindows,
    string? tier = null, string? bucket = null)
{
    public bool IsActive { get; } = isActive;
    public DateTime? StartTime { get; } = startTime;
    public DateTime? EndTime { get; } = endTime;
    public TimeSpan? TimeLeft { get; } = timeLeft;
    public long? PeriodNumber { get; } = periodNumber;

    /// <summary>How many have a score; known only when it was asked for.</summary>
    public int? Card { get; } = card;

    public List<ActiveWindow> InWindows { get; } = inWindows;
    public string? Tier { get; } = tier;
    public string? Bucket { get; } = bucket;

    internal static LeaderboardMetadata? Read(JsonMap data, LeaderboardId leaderboard)
    {
        if (CollectionsUtil.GetDictionary(data, "metadata") is not { } all || CollectionsUtil.GetDictionary(all, leaderboard.ToString()) is not { } metadata)
            return null;
        var windows = new List<ActiveWindow>();
        foreach (var window in (CollectionsUtil.GetList<object>(metadata, "in_windows") ?? []).OfType<JsonMap>())
        {
            // A window needs both ends: one with only a start is left out, and the others are
            // kept.
            if (ReadTime(window, "start") is { } start && ReadTime(window, "end") is { } end) windows.Add(new ActiveWindow(start, end));
        }
        // The time left is counted in seconds: 90 becomes a minute and a half.
        return new LeaderboardMetadata(
            CollectionsUtil.GetBool(metadata, "is_active"), ReadTime(metadata, "start_time"), ReadTime(metadata, "end_time"),
            CollectionsUtil.GetNullableLong(metadata, "time_left") is { } seconds ? TimeSpan.FromSeconds(seconds) : null,
            CollectionsUtil.GetNullableLong(metadata, "period_number"),
            CollectionsUtil.GetNullableInt(metadata, "card"), windows, CollectionsUtil.GetString(metadata, "tier"),
            CollectionsUtil.GetString(metadata, "bucket"));
    }

    /// <summary>
    /// Keeps a missing time null instead of turning it into the date of timestamp 0.
    /// </summary>
    private static DateTime? ReadTime(JsonMap map, string key) =>
        CollectionsUtil.GetNullableLong(map, key) is { } seconds ? TimeUtil.TimestampToDateTime(seconds) : null;

    public sealed record ActiveWindow(DateTime Start, DateTime End);
}

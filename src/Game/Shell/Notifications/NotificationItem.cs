/// <summary>A reminder that a feature has asked for.</summary>
public sealed class NotificationItem
{
    public required int tier { get; init; }

    /// <summary>When it shall be seen, in seconds since 1970. While the game is away others may have pushed it back.</summary>
    public required long triggerTimeSeconds { get; set; }

    public required long originalTriggerTimeSeconds { get; init; }
    public required NotificationManager.NotificationAggregation aggregation { get; init; }
    public required NotificationManager.NotificationType type { get; init; }
    public required NotificationManager.NotificationSubtype subtype { get; init; }

    /// <summary>What it is about, for one that speaks of several things.</summary>
    public required string itemStringKey { get; init; }

    public required string message { get; init; }
    public required string uniqueId { get; init; }
    public required string trackData { get; init; }

    /// <summary>What it says while it speaks for others, too.</summary>
    public string? handedMessage { get; set; }

    /// <inheritdoc cref="handedMessage"/>
    public string? handedTrackData { get; set; }

    /// <summary>How the statistics call it; null for one that is never shown.</summary>
    public string? TrackerClass => subtype switch
    {
        NotificationManager.NotificationSubtype.Adventure => "adventure_ready",
        NotificationManager.NotificationSubtype.Craft => "craft_ready",
        NotificationManager.NotificationSubtype.Collect => "mill_ready",
        NotificationManager.NotificationSubtype.Building => "building_ready",
        NotificationManager.NotificationSubtype.Reactivation => null,
        NotificationManager.NotificationSubtype.Others => uniqueId,
        _ => "unknown",
    };

    public void ResetNotification() => (triggerTimeSeconds, handedMessage, handedTrackData) = (originalTriggerTimeSeconds, null, null);
}

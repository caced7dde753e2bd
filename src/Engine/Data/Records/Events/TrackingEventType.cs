public enum TrackingEventType
{
    /// <summary>Levels beyond the journey count, too, where their mode allows it.</summary>
    GamePieceCollection = 0,

    /// <summary>Only the newest level does.</summary>
    StarsCollection = 1,
}

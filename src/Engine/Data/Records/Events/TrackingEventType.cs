public enum TrackingEventType
{
    /// <summary>Levels beyond the journey count, too, where their mode allows it.</summary>
    GamePieceCollection = 0,

    /// <summary>Only levels that pay a star do.</summary>
    StarsCollection = 1,
}

public enum GesturePhase
{
    None = 0,
    Begin = 1,
    InProgress = 2,
    End = 3,

    /// <summary>The gesture comes once, whole.</summary>
    Instant = 4,
}

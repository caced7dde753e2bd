public enum EventLevelType
{
    InvalidLevel = 0,

    /// <summary>Won before. Only some events give anything for it.</summary>
    PreviousLevel = 1,

    NewLevel = 2,
    NewHardLevel = 3,
}

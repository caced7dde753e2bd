/// <summary>Who may see an event.</summary>
public enum EScheduleState
{
    /// <summary>Nobody; it can only be tried out.</summary>
    DebugOnly = 0,

    Live = 1,

    /// <summary>It is no longer offered, and nothing of it is shown.</summary>
    Stripped = 2,
}

/// <summary>How far the player is with a path. Saved by name.</summary>
public enum ECompletionStatus
{
    NONE = 0,
    IN_PROGRES = 1,
    COMPLETE_UNCLAIMED = 2,
    COMPLETE_CLAIMED = 3,
}

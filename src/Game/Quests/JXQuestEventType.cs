/// <summary>What is to be said about a quest.</summary>
public enum JXQuestEventType
{
    EXPIRING = 0,
    INTRO = 1,
    COMPLETE = 2,
    PROGRESS = 3,
    EXPIRED = 4,
    ACTIVE = 5,
    NONE = 6,
}

/// <summary>The first is shown first.</summary>
public enum DialogQueuePriority
{
    EXPIRING_QUEST = 0,
    COMPLETE_QUEST = 1,
    NEW_QUEST = 2,
    EXPIRED_QUEST = 3,
    CUSTOM = 4,
}

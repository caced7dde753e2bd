/// <summary>The occasions on which a quest speaks up.</summary>
public enum JXQuestDialogType
{
    INTRO = 0,
    ACTIVE = 1,
    EXPIRING = 2,
    COMPLETE = 3,
    EXPIRED = 4,
}

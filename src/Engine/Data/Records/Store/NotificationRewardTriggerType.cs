public enum NotificationRewardTriggerType
{
    React = 0,
    Install = 1,
    Event = 2,
}

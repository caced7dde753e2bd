public enum NotificationRewardType
{
    None = 0,
    InventoryItem = 1,
    Powerup = 2,
    UnlimitedLives = 3,
}

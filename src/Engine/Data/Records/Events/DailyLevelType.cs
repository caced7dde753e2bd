/// <summary>What a daily level is about.</summary>
public enum DailyLevelType
{
    Collect = 0,
    Badge = 1,
    Sugar = 2,
    DropItem = 3,
}

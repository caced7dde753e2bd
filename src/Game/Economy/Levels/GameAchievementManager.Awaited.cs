public class GameAchievementManager : Component
{
    public static GameAchievementManager? Instance => null;
    public void Add(string itemName, int amount, string reason, bool allowOverflow = false) { }
}

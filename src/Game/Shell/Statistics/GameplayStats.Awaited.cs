public class GameplayStats
{
    public enum ObjectiveType
    {
        Main = 0,
        Sub = 1,
    }

    public static int CascadeItemCount { get; set; }

    public static void OnLevelStarted() { }
}

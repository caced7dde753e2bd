public static class JXQuestManager
{
    public static bool isQuestCompleted(string name) => false;
    public static bool PendingQuest(string levelName) => false;
}

// What the HUD asks of the game around it and isn't built yet: each answers as if it weren't there. Whoever builds one deletes it here.

public static class JXQuestManager
{
    public static bool isQuestCompleted(string name) => false;
    public static bool PendingQuest(string levelName) => false;
}

public static class QuestHooks
{
    public static event Action<string>? GenericEvent;
    public static void RaiseGenericEvent(string id) => GenericEvent?.Invoke(id);
}

public class RoomCameraManager : Component
{
    public static RoomCameraManager? Instance => null;
    public Camera? MyCamera => null;
}

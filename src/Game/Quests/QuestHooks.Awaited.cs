public static class QuestHooks
{
    public static event Action<string>? GenericEvent;
    public static void RaiseGenericEvent(string id) => GenericEvent.Tell(id);
}

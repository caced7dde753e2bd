/// <summary>Knows the kinds of live events. There are none yet.</summary>
public class EventManager
{
    public static EventManager? Instance { get; set; }

    public List<EventTypeManager> Managers { get; } = [];

    public EventTypeManager? GetEventManagerByType(Type type) => Managers.Find(manager => manager.GetType() == type);
}

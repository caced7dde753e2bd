public class EventTypeManager;

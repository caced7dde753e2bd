public class EventTypeContext
{
    public string CurrentEventId { get; set; } = "";
    public bool IsAnyEventAvailableForMe { get; set; }
}

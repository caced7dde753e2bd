/// <summary>What an event shows in somebody else's sheet. Its template has one of these, which hears for whom it stands.</summary>
public abstract class EventWidget : Component
{
    public EventTypeManager Kind { get; private set; } = null!;
    public EventMoment Moment { get; private set; }

    public void Initialize(EventTypeManager kind, EventMoment moment)
    {
        (Kind, Moment) = (kind, moment);
        Show();
    }

    protected abstract void Show();
}

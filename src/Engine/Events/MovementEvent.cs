/// <summary>An object sets out, arrives, or is elsewhere.</summary>
public sealed class MovementEvent : EntityEvent
{
    public const string MOVEMENT_BEGIN_EVENT = "MovementEvent_MovementBegin";
    public const string MOVEMENT_END_EVENT = "MovementEvent_MovementEnd";
    public const string POSITION_CHANGED_EVENT = "MovementEvent_PositionChanged";
    public const string ROTATION_CHANGED_EVENT = "MovementEvent_RotationChanged";

    public static MovementEvent CreateEvent(string value, SceneObject? manipulatedObject) => new() { Name = value, Value = value, Sender = manipulatedObject };
}

/// <summary>Taps a thing of the room for the player.</summary>
public sealed class SimulateRoomTouchAction(JXProtoAction data) : ThingAction(data)
{
    public override void Start()
    {
        if (FindThing(GetText(1)) is not { } thing) return;
        Complete();
        if (thing.Get<RoomTouchDelegate>() is { } target) target.OnTouch(new JXTapEvent(null), target.Object);
    }
}

/// <summary>Taps a thing of the room for the player.</summary>
public sealed class SimulateRoomTouchAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GameActionUtils.FindObjectByName(GetText(1))?.Get<RoomTouchDelegate>() is { } target) target.OnTouch(new JXTapEvent(null), target.Object);
        else StageLog.WarnOnce($"There is no {GetText(1)} that {Sequence?.Name} could tap");
    }
}

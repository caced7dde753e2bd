/// <summary>The wheel has opened; it stays so until somebody else says otherwise.</summary>
public sealed class WaitForLumaraWheelReady(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons) => lessons.LumaraWheelReady;
}

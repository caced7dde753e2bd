/// <summary>At the spot that is named.</summary>
public sealed class SetWaypointAnimParamOverrideAtSocket(JXProtoAction data) : WaypointAnimParamOverrideBase(data)
{
    protected override WaypointAnimatorOverride? FindPlace() =>
        SocketManager.Instance.OrNull()?.GetSocketObjectById(GetText(1))?.Get<WaypointAnimatorOverride>();
}

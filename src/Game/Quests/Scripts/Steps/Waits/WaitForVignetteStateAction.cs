/// <summary>Until the map shows the story of a region.</summary>
public sealed class WaitForVignetteStateAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update() =>
        Complete(JXGameStateManager.Instance.OrNull()?.CurrentState is MapState && MapRegionManager.Instance.OrNull()?.IsLevelSelectActive() == false);
}

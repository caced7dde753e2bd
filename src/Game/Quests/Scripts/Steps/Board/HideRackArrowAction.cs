/// <summary>
/// Releases all arrows of the shared pool, whichever step has put them there.
/// </summary>
public sealed class HideRackArrowAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => BouncyArrowPool.Instance.ReleaseAllArrows();
}

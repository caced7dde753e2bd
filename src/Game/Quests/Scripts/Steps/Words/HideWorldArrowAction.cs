public sealed class HideWorldArrowAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => BouncyArrowPool.Instance.ReleaseAllArrows();
}

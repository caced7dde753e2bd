/// <summary>After this level is won, the story goes on.</summary>
public sealed class PrepareJumpToVignetteAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.AutoReturnToVignette = true;
}

/// <summary>What has left the screen comes back.</summary>
public sealed class ShowWorldHudAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => HUDTween.RaiseReset((HUDTweenType)GetInt(1));
}

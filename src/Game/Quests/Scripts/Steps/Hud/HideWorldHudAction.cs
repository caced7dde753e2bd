public sealed class HideWorldHudAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => HUDTween.RaiseTween((HUDTweenType)GetInt(1));
}

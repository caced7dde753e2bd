/// <summary>May the player touch the pieces?</summary>
public sealed class AllowSelectionAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.AllowSelection = GetBool(1);
}

/// <summary>May the player touch the pieces?</summary>
public sealed class AllowSelectionAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXGlobals.GetManager<FTUEManager>().OrNull()?.AllowSelection = GetBool(1);
}

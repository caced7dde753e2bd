/// <summary>Does nothing: a lesson that was cut short begins anew, so the game can be saved at any time. Older scripts still name it.</summary>
public sealed class DisableBlobSavingAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() { }
}

public sealed class SetUIButtonActiveAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GameActionUtils.FindObjectByName(GetText(1))?.Get<Button>().OrNull()?.IsUsable = GetBool(2);
}

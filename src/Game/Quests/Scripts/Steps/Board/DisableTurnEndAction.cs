/// <summary>The turn that would end next goes on.</summary>
public sealed class DisableTurnEndAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.DisableTurnEnd = true;
}

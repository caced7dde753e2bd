/// <summary>The first find flies into the menu.</summary>
public sealed class DiscoverableMoment(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => DiscoverablesManager.Instance.OrNull()?.DiscoverableFTUEAction(GetFloat(1), Sequence?.Name ?? "nullSequence");
}

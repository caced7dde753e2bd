/// <summary>A secret is as good as open.</summary>
public sealed class AlmostCompleteFactoryRevealAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FactoryRevealManager.Instance.OrNull()?.AlmostCompleteRevealFTUE(GetText(1));
}

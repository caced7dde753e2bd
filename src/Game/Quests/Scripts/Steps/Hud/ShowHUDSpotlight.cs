/// <summary>Darkens everything but one thing.</summary>
public sealed class ShowHUDSpotlight(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GameActionUtils.FindObjectByName(GetText(1)) is { } target) Spotlight.Show(target, new(GetFloat(2), GetFloat(3)), new(GetFloat(4), GetFloat(5)));
    }
}

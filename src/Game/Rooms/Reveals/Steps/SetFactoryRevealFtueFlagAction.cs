/// <summary>Marks the thing in the room that has a secret.</summary>
public sealed class SetFactoryRevealFtueFlagAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GetText(1) != "" && (GetText(2) == "" || int.TryParse(GetText(2), out _)))
            FactoryRevealViewModel.Find(GetText(1), emblem => emblem.FtueFlagValue = GetInt(2));
    }
}

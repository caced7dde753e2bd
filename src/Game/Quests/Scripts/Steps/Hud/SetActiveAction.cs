/// <summary>Shows or hides all parts of a thing that have a name.</summary>
public sealed class SetActiveAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GameActionUtils.FindObjectByName(GetText(1)) is { } target) Switch(target);
    }

    private void Switch(SceneObject thing)
    {
        if (thing.Name == GetText(2)) thing.IsActive = GetBool(3);
        foreach (var child in thing.Children) Switch(child);
    }
}

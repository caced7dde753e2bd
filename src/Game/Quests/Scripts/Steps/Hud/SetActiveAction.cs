using Orvane.Core.OstelUtil;

/// <summary>Shows or hides all parts of a thing that have a name.</summary>
public sealed class SetActiveAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GameActionUtils.FindObjectByName(GetText(1)) is not { } target) return;
        SceneObjectUtil.RecurseSceneObjects(target, part =>
        {
            if (part.Name == GetText(2)) part.IsActive = GetBool(3);
        });
    }
}

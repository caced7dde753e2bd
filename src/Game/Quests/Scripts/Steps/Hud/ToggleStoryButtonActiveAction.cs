/// <summary>The map's way to a region's story comes, or goes.</summary>
public sealed class ToggleStoryButtonActiveAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (MapHudController.Instance.OrNull()?.StoryButton.OrNull() is { } button) button.IsActive = !button.IsActive;
    }
}

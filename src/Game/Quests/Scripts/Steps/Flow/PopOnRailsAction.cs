/// <summary>
/// Takes the game off its rails and enables the pause button, whatever its state was before.
/// </summary>
public sealed class PopOnRailsAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        FTUEManager.SetOnRails(false);
        GameProtoActions.TogglePauseButtonEnabled(true);
    }
}

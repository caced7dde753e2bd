/// <summary>
/// Sets from parameter 1 whether the pause button is enabled, not whether it is shown.
/// </summary>
public sealed class TogglePauseButtonEnabledAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GameProtoActions.TogglePauseButtonEnabled(GetBool(1));
}

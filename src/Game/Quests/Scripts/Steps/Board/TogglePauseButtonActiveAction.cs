/// <summary>Shows or hides the level's pause button.</summary>
public sealed class TogglePauseButtonActiveAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GameProtoActions.TogglePauseButtonActive(GetBool(1));
}

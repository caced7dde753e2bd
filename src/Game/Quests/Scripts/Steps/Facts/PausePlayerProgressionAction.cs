/// <summary>
/// Sets the pause of the player's progression from parameter 1, so the same step pauses and
/// resumes.
/// </summary>
public sealed class PausePlayerProgressionAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.PlayerProgressionPaused = GetBool(1);
}

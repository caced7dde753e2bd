/// <summary>
/// Raises the start of a celebration, with the number in parameter 1 cast straight to its
/// intensity.
/// </summary>
public sealed class PlayCelebrationAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GameNotifications.RaiseStartCelebration((CelebrationIntensity)GetInt(1));
}

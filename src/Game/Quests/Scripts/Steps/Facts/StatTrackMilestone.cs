/// <summary>
/// Tracks a milestone, handing over text 2 before text 1.
/// </summary>
public sealed class StatTrackMilestone(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => StatManager.TrackMilestone(GetText(2), GetText(1));
}

public sealed class HideHUDSpotlight(JXProtoAction data) : ImmediateAction(data)
{
    public override void ForceComplete()
    {
        base.ForceComplete();
        Perform();
    }

    protected override void Perform() => Spotlight.Hide();
}

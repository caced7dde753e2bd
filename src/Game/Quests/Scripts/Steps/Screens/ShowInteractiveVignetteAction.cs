/// <summary>The map tells its first region's story: until the player has gone on from it, Play leads to no level.</summary>
public sealed class ShowInteractiveVignetteAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        FTUEManager.Instance.OrNull()?.IsVignetteShowing = GetBool(1);
        MapHudController.Instance.OrNull()?.SetPlayButtonLabel();
    }
}

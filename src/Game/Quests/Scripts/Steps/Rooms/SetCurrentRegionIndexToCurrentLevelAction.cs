public sealed class SetCurrentRegionIndexToCurrentLevelAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (TransitionManager.Instance.OrNull() is { IsMapState: true } transitions
            && GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.Region is { } region)
            transitions.CurrentRegionIndex = DevLoadingManager.GetRegionIndex(region, true);
    }
}

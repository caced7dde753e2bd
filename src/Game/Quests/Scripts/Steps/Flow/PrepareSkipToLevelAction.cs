/// <summary>After this level is won, the way leads there.</summary>
public sealed class PrepareSkipToLevelAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (FTUEManager.Instance.OrNull() is { } lessons) (lessons.RegionToSkipTo, lessons.LevelToSkipTo) = (GetText(1), GetInt(2));
    }
}

/// <summary>A step about something that may appear a little later. What doesn't come holds nobody up.</summary>
public abstract class ThingAction(JXProtoAction data) : JXProtoActionController(data)
{
    private const float MostSeconds = 10;

    private double? _since;

    /// <summary>Null as long as it isn't there: the step begins anew in the next frame then, and in the end gives up.</summary>
    protected SceneObject? FindThing(string name)
    {
        if (GameActionUtils.FindObjectByName(name) is { } thing) return thing;
        _since ??= StageClock.Now;
        HasStarted = StageClock.Now - _since > MostSeconds;
        if (!HasStarted) return null;
        StageLog.WarnOnce($"{Sequence?.Name} waited for {name}, which isn't there");
        Complete();
        return null;
    }
}

/// <summary>The board comes that many seconds later.</summary>
public sealed class SetLevelIntroDelay(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update()
    {
        if (GameSession.RackView.OrNull()?.Object.Get<RackTransitions>() is not { } transitions) return;
        if (transitions.GetCurrentIntro() is { } intro) intro.Delay = GetFloat(1);
        Complete();
    }
}

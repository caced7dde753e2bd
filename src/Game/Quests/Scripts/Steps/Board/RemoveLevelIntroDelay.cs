/// <summary>The board comes at once, without waiting for its look around.</summary>
public sealed class RemoveLevelIntroDelay(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        if (GameSession.RackView.OrNull()?.Object.Get<CoreRack.RackTransitions>()?.GetCurrentIntro() is { } intro) intro.Delay = 0;
        Complete();
    }
}

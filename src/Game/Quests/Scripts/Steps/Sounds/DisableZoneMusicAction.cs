/// <summary>The music stays as it is, wherever the player goes.</summary>
public sealed class DisableZoneMusicAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        Complete();
        GameAudioSettings.GetSettings().ZoneMusicDisabled = true;
    }
}

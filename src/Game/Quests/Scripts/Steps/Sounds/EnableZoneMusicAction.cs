/// <summary>Places have their own music again.</summary>
public sealed class EnableZoneMusicAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        Complete();
        GameAudioSettings.GetSettings().ZoneMusicDisabled = false;
    }
}

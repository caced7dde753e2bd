/// <summary>The whole window goes black, or comes back with "1".</summary>
public sealed class FadeToBlack(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start() => CameraFade.StartAlphaFade(Color.Black, GetBool(1), GetFloat(2), GetFloat(3), () =>
    {
        if (GetBool(1)) CameraFade.Die();
        Complete();
    }, () => Complete());

    /// <summary>A script that is cut short leaves nobody in the dark.</summary>
    public override void ForceComplete()
    {
        base.ForceComplete();
        if (GetBool(1)) CameraFade.Die();
    }
}

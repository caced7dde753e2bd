[ProtoIdReferenceValidator(typeof(ProtoSound))]
public sealed class PlaySoundAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXEngineNotifications.RaiseAudio(GetText(1), fadeTime: GetFloat(2));
}

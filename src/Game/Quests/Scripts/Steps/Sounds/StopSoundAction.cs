[ProtoIdReferenceValidator(typeof(ProtoSound))]
public sealed class StopSoundAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXEngineNotifications.RaiseAudio(GetText(1), true, fadeTime: GetFloat(2));
}

[ProtoIdReferenceValidator(typeof(ProtoSound))]
public sealed class StopLoopingSoundAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXEngineNotifications.RaiseAdvancedAudio(new JXSoundManager.AdvancedAudioEventSettings
    {
        eventType = JXSoundManager.AdvancedAudioEventType.StopLoopingSound, soundId = GetText(1), fadeTime = GetFloat(2),
    });
}

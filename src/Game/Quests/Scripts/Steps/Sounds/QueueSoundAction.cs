/// <summary>A sound that follows another.</summary>
[ProtoIdReferenceValidator(typeof(ProtoSound))]
public sealed class QueueSoundAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXEngineNotifications.RaiseAdvancedAudio(new JXSoundManager.AdvancedAudioEventSettings
    {
        eventType = JXSoundManager.AdvancedAudioEventType.QueueSound, soundId = GetText(1), queueAfterSoundId = GetText(2), delayTime = GetFloat(3),
    });
}

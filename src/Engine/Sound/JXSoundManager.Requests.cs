using System.Collections;

/// <summary>What others ask for, and the sounds that wait for a time or for another sound.</summary>
public sealed partial class JXSoundManager
{
    private readonly OrderedDictionary<string, Queue<SoundQueueItemInfo>> _queuedSounds = [];

    public enum AdvancedAudioEventType
    {
        StopLoopingSound = 0,
        QueueSound = 1,
        StartTriggerSoundLoop = 2,
        StopTriggerSoundLoop = 3,
        ChangeMixerSnapshot = 4,
    }

    /// <summary>Plays it when the other one has ended, so many seconds later; at once if that isn't playing.</summary>
    public void QueueSound(string? queueAfterSoundID, string soundID, float delayTime)
    {
        if (queueAfterSoundID == null || !IsSoundEventPlaying(queueAfterSoundID))
        {
            PlaySoundEvent(soundID);
            return;
        }

        if (!_queuedSounds.TryGetValue(queueAfterSoundID, out var queue)) _queuedSounds[queueAfterSoundID] = queue = new();
        queue.Enqueue(new(soundID, delayTime));
    }

    public string? GetQueuedSoundAfterSoundId(string soundID) =>
        _queuedSounds.TryGetValue(soundID, out var queue) && queue.TryPeek(out var next) ? next.soundId : null;

    private void OnAudioEvent(string soundID, bool stopAudio, float delay, SceneObject? position, float fadeTime)
    {
        if (delay > float.Epsilon) StartRoutine(After(delay, () => Do(stopAudio ? 0 : fadeTime)));
        else Do(fadeTime);

        void Do(float fade)
        {
            if (stopAudio) StopSoundEvent(soundID, fade);
            else PlaySoundEvent(soundID, position, fade);
        }
    }

    private void OnAdvancedAudioEvent(AdvancedAudioEventSettings settings)
    {
        var hasSound = !string.IsNullOrEmpty(settings.soundId);
        switch (settings.eventType)
        {
            case AdvancedAudioEventType.StopLoopingSound when hasSound: StopLoopingSound(settings.soundId!, settings.fadeTime); break;
            case AdvancedAudioEventType.QueueSound when hasSound: QueueSound(settings.queueAfterSoundId, settings.soundId!, settings.delayTime); break;
            case AdvancedAudioEventType.StartTriggerSoundLoop: StartTriggerSoundLoop(settings.loopingSoundSettings); break;
            case AdvancedAudioEventType.StopTriggerSoundLoop when settings.loopingSoundSettings is { } loop:
                StartRoutine(CleanUpLoopingSoundsEnumerator(loop));
                break;
            case AdvancedAudioEventType.ChangeMixerSnapshot: ChangeMixerSnapshot(settings.snapshotName ?? "", settings.fadeTime); break;
        }
    }

    /// <summary>One at most begins in a frame. Whatever else waited for the same sound now waits for the one that begins.</summary>
    private void UpdateQueue()
    {
        for (var i = 0; i < _queuedSounds.Count; i++)
        {
            var (awaited, queue) = _queuedSounds.GetAt(i);
            if (GetCachedSound(awaited) is not { } sound || GetSoundGroup(sound.group) is not { } group || !group.IsSoundEventFinished(awaited)) continue;
            _queuedSounds.RemoveAt(i--);
            if (!queue.TryDequeue(out var next)) continue;
            if (queue.Count > 0) _queuedSounds[next.soundId] = queue;
            group.FreeFinishedSoundSlot(awaited);
            StartRoutine(After(next.delayTimeSeconds, () => PlaySoundEvent(next.soundId)));
            return;
        }
    }

    private static IEnumerator After(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    /// <summary>A request for more than playing or stopping a sound.</summary>
    public sealed class AdvancedAudioEventSettings
    {
        public string? soundId;
        public AdvancedAudioEventType eventType;
        public LoopingSoundSettings? loopingSoundSettings;
        public float fadeTime;
        public float delayTime;
        public string? queueAfterSoundId;
        public string? snapshotName;
    }

    private readonly record struct SoundQueueItemInfo(string soundId, float delayTimeSeconds);
}

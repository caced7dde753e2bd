/// <summary>Playing and stopping sound events.</summary>
public sealed partial class JXSoundManager
{
    /// <summary>The data decide whether and where it plays; whatever doesn't fit is dropped without a word.</summary>
    public void PlaySoundEvent(string soundID, SceneObject? position = null, float fadeInTime = 0)
    {
        if (_applicationIsPaused || GetCachedSound(soundID) is not { soundFiles.Length: > 0 } sound) return;
        if (GetSoundGroup(sound.group)?.AllowedToPlaySoundEvent(soundID) != true) return;
        if (sound.group == ProtoSoundGroup.music) PlayMusicEvent(sound, fadeInTime);
        else QueueSoundEventID(sound, fadeInTime, sound.group == ProtoSoundGroup.fx ? position : null);
    }

    /// <summary>One voice of it stops, and at once: the fade isn't applied.</summary>
    public void StopSoundEvent(string soundID, float fadeOutTime = 0)
    {
        if (GetCachedSound(soundID) is { soundFiles.Length: > 0 } sound) GetSoundGroup(sound.group)?.StopSound(sound);
    }

    private void QueueSoundEventID(ProtoSound sound, float fadeInTime, SceneObject? position)
    {
        switch (sound.group)
        {
            case ProtoSoundGroup.fx:
                _fxGroup!.PlaySoundFile(sound, -1, position, fadeInTime, GetMixerForData(sound));
                break;
            case ProtoSoundGroup.vo:
                if (_voGroup!.GetFreeSlot(null) < 0)
                {
                    if (!sound.overrideExisting) return;
                    _fanfareGroup!.StopSoundSlot(0);
                }

                _duckHelper!.VOStarted(sound);
                PlayInSlot(_voGroup, 0, sound, fadeInTime);
                break;
            case ProtoSoundGroup.fanfare:
                var slot = ChooseFanfareSlot(sound);
                if (slot >= 0 && PlayInSlot(_fanfareGroup!, slot, sound, fadeInTime)) _duckHelper!.FanfareStarted(sound);
                break;
        }
    }

    /// <summary>A second fanfare replaces the first, sounds with it, or waits for another day.</summary>
    private int ChooseFanfareSlot(ProtoSound sound)
    {
        if (!_fanfareGroup!.isPlayingInSlot(0)) return 0;
        if (sound.canOverlapOtherFanfares)
        {
            if (!_fanfareGroup.isPlayingInSlot(1)) return 1;
        }
        else if (!sound.overrideExisting)
        {
            return SoundGroup.kInvalidSlotIndex;
        }

        _fanfareGroup.StopSoundSlot(0);
        return 0;
    }

    private bool PlayInSlot(SoundGroup group, int slot, ProtoSound sound, float fadeInTime)
    {
        group.SetSlot(slot, sound);
        if (group.PlaySoundSlot(slot, -1, true, null, fadeInTime, null) is not { } voice) return false;
        voice.Group = GetMixerForData(sound);
        return true;
    }
}

public sealed partial class JXSoundManager
{
    /// <summary>Sounds of one kind, with a number of voices that are made once and used again and again.</summary>
    public partial class SoundGroup
    {
        public const int kInvalidSlotIndex = -1;

        private const int kMaxDuplicateSoundsPlaying = 2;
        private const int kMaxDuplicateOverlapFrames = 1;
        private const int LeastPriority = 255;
        private const int FxPriority = 150;

        protected readonly AudioItem[] _audioItems;

        private readonly ProtoSoundGroup _protoSoundGroup;
        private readonly JXSoundManager sm;

        public SoundGroup(JXSoundManager manager, ProtoSoundGroup group, int slots, SceneObject parent)
        {
            (sm, _protoSoundGroup, Volume) = (manager, group, manager.MaxVolume);
            _audioItems = [.. Enumerable.Range(0, slots).Select(i => new AudioItem(parent.AddChild($"{group}_{i}").Add<Voice>()))];
        }

        public bool Mute { get; private set; }

        /// <summary>How loud the player wants it, from 0 to 1.</summary>
        public float Loudness { get; private set; } = 1;

        /// <summary>Of the whole group, as far as other sounds leave it.</summary>
        public float Volume { get; private set; }

        public bool IsPlaying => Array.Exists(_audioItems, static item => item.soundData != null && item.IsPlaying);

        /// <summary>
        /// Two of a kind never begin in the same frame, and no more sound at once than the data allow: either the new one gives way or the oldest.
        /// </summary>
        public virtual bool AllowedToPlaySoundEvent(string soundID)
        {
            var count = 0;
            AudioItem? oldest = null;
            foreach (var item in _audioItems)
            {
                if (!item.Holds(soundID) || !item.IsPlaying) continue;
                if (item.frameStarted > StageClock.Ticks - kMaxDuplicateOverlapFrames) return false;
                count++;
                if (oldest == null || item.frameStarted < oldest.frameStarted) oldest = item;
            }

            var sound = JXProtoDatabase.GetDataByTypeAndId<ProtoSound>(soundID);
            var most = sound is { maxSimultaneousVoices: >= 1 } ? sound.maxSimultaneousVoices : kMaxDuplicateSoundsPlaying;
            if (count < most) return true;
            if (sound is { killNewestIfMaxReached: true }) return false;
            oldest!.audioSource.Stop();
            return true;
        }

        /// <summary>The first idle one, reserved if a sound is given. When all are busy the new sound is dropped: nothing is cut off for it.</summary>
        public int GetFreeSlot(ProtoSound? sound)
        {
            var slot = Array.FindIndex(_audioItems, static item => !item.reservedItem && !item.IsPlaying);
            if (slot >= 0 && sound != null) SetSlot(slot, sound);
            return slot;
        }

        public int SetSlot(int slot, ProtoSound sound)
        {
            if ((uint)slot >= _audioItems.Length) return kInvalidSlotIndex;
            (_audioItems[slot].reservedItem, _audioItems[slot].soundData) = (true, sound);
            return slot;
        }

        public bool PlaySoundFile(ProtoSound sound, float customVolume, SceneObject? position, float fadeInTime, MixerGroup? mixerGroup)
        {
            var slot = GetFreeSlot(sound);
            return slot >= 0 && PlaySoundSlot(slot, customVolume, !UseReducedAudio, position, fadeInTime, mixerGroup).Exists();
        }

        /// <summary>Plays what the slot was reserved for. With variations it is any of the sound's files, otherwise the first.</summary>
        public Voice? PlaySoundSlot(int slot, float customVolume, bool playVariations, SceneObject? position, float fadeInTime, MixerGroup? mixerGroup)
        {
            if ((uint)slot >= _audioItems.Length) return Complain("Sound Group: Attempted to play an invalid sound slot.\n");
            var item = _audioItems[slot];
            if (item.soundData is not { } sound) return Complain("SoundGroup: Attempted to play sound with no data configured.");
            if (sound.soundFiles is not { Length: > 0 } files) return null;
            if (!item.audioSource.Exists()) return Complain("SoundGroup: Attempted to play sound with null audioSource.");
            var file = files[playVariations ? Random.Shared.Next(files.Length) : 0];
            item.reservedItem = false;
            if (sound.throwawayChance > 0 && sound.throwawayChance >= Random.Shared.Next(1, 100)) return null;

            var voice = item.audioSource;
            if (sm.GetAudioClip(file, sound.cachePolicy) is not { } clip) return Complain($" Audio Clip : {file} is invalid!\n");
            (voice.Clip, voice.Group, voice.Loops) = (clip, mixerGroup, sound.loop);
            voice.Priority = _protoSoundGroup == ProtoSoundGroup.fx ? Math.Min(sound.priority + FxPriority, LeastPriority) : sound.priority;
            var volume = Math.Clamp(customVolume == -1 ? GetRandomVolume(item, true) * Volume : customVolume, 0, sm.MaxVolume);
            voice.Volume = fadeInTime > 0 ? 0 : volume;
            (voice.IsMuted, voice.Loudness) = (Mute, Loudness);
            if (position.Exists() && sound.is3D)
            {
                item.target = position;
                voice.Object.Position = position.Position;
            }

            voice.Play();
            if (fadeInTime > 0) Fade(item, volume, fadeInTime, null);
            item.frameStarted = StageClock.Ticks;
            (voice.SpatialBlend, voice.MinDistance, voice.MaxDistance) =
                sound.is3D ? (1, sound.minDistance, sound.maxDistance) : (0, voice.MinDistance, voice.MaxDistance);
            voice.Pitch = MathF.Abs(sound.pitchMin) > 0.001f && MathF.Abs(sound.pitchMax) > 0.001f ? GetRandomPitch(item, true) : 1;
            return voice;
        }

        /// <summary>Loudness for all that don't fade by themselves.</summary>
        public void SetVolume(float volume, int slotToSkip = kInvalidSlotIndex)
        {
            Volume = volume;
            for (var i = 0; i < _audioItems.Length; i++)
            {
                var item = _audioItems[i];
                if (i == slotToSkip || item.soundData == null || !item.IsPlaying || FadeOf(item.soundData) != null) continue;
                item.audioSource.Volume = GetRandomVolume(item, false) * Volume;
            }
        }

        public void SetMute(bool mute)
        {
            Mute = mute;
            foreach (var item in _audioItems)
                if (item.IsPlaying) item.audioSource.IsMuted = mute;
        }

        public void SetLoudness(float loudness)
        {
            Loudness = loudness;
            foreach (var item in _audioItems) item.audioSource.Loudness = loudness;
        }

        private static float GetRandomVolume(AudioItem item, bool forced)
        {
            if (!forced && item.randomVolume != AudioItem.NotDrawn) return item.randomVolume;
            var sound = item.soundData!;
            if (sound.volumeMax < sound.volumeMin) sound.volumeMax = sound.volumeMin;
            return item.randomVolume = float.Lerp(sound.volumeMin, sound.volumeMax, Random.Shared.NextSingle());
        }

        private static float GetRandomPitch(AudioItem item, bool forced)
        {
            if (!forced && item.randomPitch != AudioItem.NotDrawn) return item.randomPitch;
            var sound = item.soundData!;
            if (sound.pitchMax < sound.pitchMin) sound.pitchMax = sound.pitchMin;
            return item.randomPitch = float.Lerp(sound.pitchMin, sound.pitchMax, Random.Shared.NextSingle());
        }

        private static Voice? Complain(string message)
        {
            JXCrashReportingManager.LeaveBreadcrumb(message);
            return null;
        }
    }

    /// <summary>One piece of music at a time; the second voice takes over from the first.</summary>
    public sealed class MusicSoundGroup(JXSoundManager manager, ProtoSoundGroup group, int slots, SceneObject parent)
        : SoundGroup(manager, group, slots, parent)
    {
        public int GetPlayingSoundSlot() => Array.FindIndex(_audioItems, static item => item.IsPlaying);

        public string? GetCurrentlyPlayingMusicId() => GetPlayingSoundSlot() is >= 0 and var slot ? _audioItems[slot].soundData?.id : null;
    }

    /// <summary>Muted effects don't begin at all; other sounds begin in silence.</summary>
    public sealed class FXSoundGroup(JXSoundManager manager, ProtoSoundGroup group, int slots, SceneObject parent) : SoundGroup(manager, group, slots, parent)
    {
        public override bool AllowedToPlaySoundEvent(string soundID) => !Mute && base.AllowedToPlaySoundEvent(soundID);

        public void UpdateTargetLocation()
        {
            foreach (var item in _audioItems)
                if (item.soundData is { is3D: true } && item.target.Exists()) item.audioSource.Object.Position = item.target.Position;
        }
    }
}

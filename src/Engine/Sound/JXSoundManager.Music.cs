/// <summary>Music: one piece fades into the next. A level can bring pieces of its own that follow one another.</summary>
public sealed partial class JXSoundManager
{
    private const string FallbackMusic = "Level1Music";

    private List<string>? _musicOverrideList;
    private int _musicOverrideIndex;
    private bool _isOverrideSequential;
    private string? _lastPlayedSongId;
    private Routine? _delayedOverride;

    /// <summary>Plays it once if asked to: that stays so for the rest of the game.</summary>
    public void PlayMusic(string soundID, bool disableLooping, float fadeInTime)
    {
        if (GetCachedSound(soundID) is not { } sound || _musicGroup == null) return;
        if (disableLooping) sound.loop = false;
        var playing = _musicGroup.GetPlayingSoundSlot();
        if (playing < 0)
        {
            PlayMusicInternal(sound, 0, fadeInTime);
            return;
        }

        _musicGroup.StopSoundInSlot(playing, kMusicFadeoutLength, null);
        PlayMusicInternal(sound, playing == 0 ? 1 : 0, fadeInTime > 0 ? fadeInTime : kMusicFadeoutLength);
    }

    /// <summary>
    /// A level's own music, in that order or by chance. What isn't there is left out, and if nothing is left the usual level music plays.
    /// </summary>
    public void StartPlayingGameMusicOverride(List<string>? soundIDs, bool isSequential, float delay)
    {
        if (soundIDs is not { Count: > 0 }) return;
        var known = soundIDs.FindAll(id => GetCachedSound(id) is { } sound
            && (sound.soundFiles ?? []).All(file => JXAssetManager.TryLocateAssetInLoadedBundles("Sounds/" + file)));
        if (known.Count == 0) known.Add(FallbackMusic);
        _delayedOverride?.Stop();
        _delayedOverride = null;
        if (delay > float.Epsilon) _delayedOverride = StartRoutine(After(delay, () => PlayGameMusicOverride(known, isSequential)));
        else PlayGameMusicOverride(known, isSequential);
    }

    public void StopPlayingGameMusicOverride()
    {
        StopMusic();
        _musicOverrideList = null;
    }

    public void StopMusic() => _musicGroup?.StopAllSounds();

    public void FadeAndStopMusic()
    {
        if (_musicGroup?.GetPlayingSoundSlot() is not (>= 0 and var slot) || _musicGroup.GetSoundDataInSlot(slot) is not { } sound) return;
        _duckHelper!.FadeOutMusic(MathF.Max(sound.musicFadeoutTime, float.Epsilon), StopMusic);
    }

    private void PlayMusicEvent(ProtoSound sound, float fadeInTime)
    {
        // Who looks into a room and leaves at once hears the old piece again.
        if (_musicGroup!.GoesOnAs(sound) || (_musicGroup.IsPlayingSound(sound) && !_musicGroup.EndFadeOut(sound))) return;
        if (_musicGroup.GetCurrentlyPlayingMusicId() is { } current) _queuedSounds.Remove(current);
        _musicOverrideList = null;
        PlayMusic(sound.id!, false, fadeInTime);
    }

    private void PlayMusicInternal(ProtoSound sound, int slot, float fadeInTime)
    {
        if (PlayInSlot(_musicGroup!, slot, sound, fadeInTime)) _duckHelper!.RestoreMusic(ProtoSoundGroup.music, 0);
    }

    private void PlayGameMusicOverride(List<string> soundIDs, bool isSequential)
    {
        if (soundIDs.Count == 1)
        {
            PlaySoundEvent(soundIDs[0]);
            return;
        }

        (_musicOverrideList, _musicOverrideIndex, _isOverrideSequential) = (soundIDs, -1, isSequential);
        NextMusicClip();
    }

    private void NextMusicClip()
    {
        if (_musicOverrideList is not { Count: > 0 and var count } list) return;
        if (_isOverrideSequential)
        {
            _musicOverrideIndex = (_musicOverrideIndex + 1) % count;
        }
        else
        {
            _musicOverrideIndex = Random.Shared.Next(count);
            for (var i = 1; i < count && !string.IsNullOrEmpty(_lastPlayedSongId) && list[_musicOverrideIndex] == _lastPlayedSongId; i++)
                _musicOverrideIndex = (_musicOverrideIndex + 1) % count;
        }

        var next = list[_musicOverrideIndex];
        if (string.IsNullOrEmpty(next)) return;
        PlayMusic(next, true, 0);
        _lastPlayedSongId = next;
    }
}

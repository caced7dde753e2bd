using System.Collections;
using System.Globalization;

/// <summary>
/// Turns what happens in the game into sounds: it listens to everybody, looks up what belongs to the moment, and asks for that. It plays
/// nothing itself. The player's switches for music and sounds are here, too.
/// </summary>
public static partial class GameSounds
{
    /// <summary>Counters of rewards that roll up.</summary>
    public enum DooberRollups
    {
        Invalid = 0,
        Coins = 1,
        BonusCoins = 2,
        Sugar = 3,
        PostLevel = 4,
    }

    private const string kMuteMusic = "mutemusic";
    private const string kMuteSFX = "mutesfx";
    private const string MusicLoudnessKey = "musicloudness";
    private const string SFXLoudnessKey = "sfxloudness";
    private const float LogSessionStatsDelay = 10;

    private static bool registered;
    private static bool loggedSessionStats;

    public static bool musicEnabled { get; private set; } = true;

    public static bool sfxEnabled { get; private set; } = true;

    /// <summary>How loud it is while it is on, from 0 to 1 as the ear hears it.</summary>
    public static float MusicLoudness
    {
        get => Preferences.GetFloat(MusicLoudnessKey, 1);
        set => SetLoudness(MusicLoudnessKey, value);
    }

    /// <inheritdoc cref="MusicLoudness"/>
    public static float SFXLoudness
    {
        get => Preferences.GetFloat(SFXLoudnessKey, 1);
        set => SetLoudness(SFXLoudnessKey, value);
    }

    private static GameAudioSettings settings => GameAudioSettings.GetSettings();

    /// <summary>From here on the game is heard.</summary>
    public static void AddGameSounds()
    {
        if (registered) return;
        registered = true;
        foreach (var (hub, name, rule) in Rules) hub.GetEvent(name)!.AddEventHandler(InstanceOf(hub), rule);
        Button.AnyPressed += OnButtonPressed;
    }

    public static void UnRegisterGameSounds()
    {
        registered = false;
        foreach (var (hub, name, rule) in Rules) hub.GetEvent(name)!.RemoveEventHandler(InstanceOf(hub), rule);
        Button.AnyPressed -= OnButtonPressed;
    }

    /// <summary>The boards have a hub of their own; the others are static.</summary>
    private static object? InstanceOf(Type hub) => hub == typeof(RackNotifications) ? RackNotifications.Shown : null;

    public static void SetMusicMuted(bool mute, string fromLocation)
    {
        Preferences.Set(kMuteMusic, mute ? 1 : 0);
        musicEnabled = !mute;
        Mute(mute && !sfxEnabled, ProtoSoundGroup.fanfare);
        Mute(mute, ProtoSoundGroup.music);
        Switched(fromLocation, "background_music", musicEnabled);
    }

    public static void SetSFXMuted(bool mute, string fromLocation)
    {
        Preferences.Set(kMuteSFX, mute ? 1 : 0);
        sfxEnabled = !mute;
        Mute(mute && !musicEnabled, ProtoSoundGroup.fanfare);
        Mute(mute, ProtoSoundGroup.fx, ProtoSoundGroup.vo);
        Switched(fromLocation, "sound_effects", sfxEnabled);
    }

    /// <summary>When the game goes on, what the player had chosen holds again.</summary>
    public static void HandleGamePause(bool pause)
    {
        if (pause || !JXSoundManager.Instance.Exists()) return;
        musicEnabled = Preferences.GetInt(kMuteMusic) != 1;
        sfxEnabled = Preferences.GetInt(kMuteSFX) != 1;
        Mute(!musicEnabled, ProtoSoundGroup.music);
        Mute(!sfxEnabled, ProtoSoundGroup.fx, ProtoSoundGroup.vo);
        Mute(!musicEnabled && !sfxEnabled, ProtoSoundGroup.fanfare);
        ApplyLoudness();
    }

    /// <summary>For music that sounds before there is anybody who plays it: as the player had it the last time.</summary>
    public static void Tune(Voice music) => (music.IsMuted, music.Loudness) = (Preferences.GetInt(kMuteMusic) == 1, MusicLoudness * MusicLoudness);

    public static void OnUIButtonPress() => Play(settings.buttonClick);

    public static void OnShuffleImpactText() => Play(settings.shuffleImpactText);

    public static void OnSugarMachineCarouselWhoosh() => Play(settings.sugarMachineCarouselWhoosh);

    public static void StartConversation(string characterName) =>
        Play(settings.conversationLoopingSounds.GetValueOrDefault(characterName, settings.defaultConversationLoop));

    public static void EndConversation(string characterName)
    {
        Stop(settings.conversationLoopingSounds.GetValueOrDefault(characterName, settings.defaultConversationLoop));
        Play(settings.conversationEndSounds.GetValueOrDefault(characterName, settings.defaultConversationEnd));
    }

    public static void StartDooberRollup(DooberRollups rollupType)
    {
        if (rollupType != DooberRollups.Invalid) Play(RollupOf(rollupType).Loop);
    }

    /// <summary>The counter comes to its end with a sound of its own.</summary>
    public static void StopDooberRollup(DooberRollups rollupType, bool killLoop = true)
    {
        if (rollupType == DooberRollups.Invalid) return;
        var (loop, end) = RollupOf(rollupType);
        JXEngineNotifications.RaiseAdvancedAudio(
            new() { eventType = JXSoundManager.AdvancedAudioEventType.QueueSound, soundId = end, queueAfterSoundId = loop });
        if (killLoop) Stop(loop);
    }

    public static void NukeCacheGameSounds()
    {
        foreach (var id in settings.CachedGameSounds) JXSoundManager.Instance.OrNull()?.NukePreCacheGameSoundId(id);
    }

    private static void PreCacheGameSounds()
    {
        if (JXProtoDatabase.GetSetting("disable_audio_precache")) return;
        if (PerformanceManager.Instance.OrNull()?.GetDevicePerformanceLevel() is null or <= JXPerformanceManager.DevicePerformanceLevel.DPL_LowMediumHybrid)
            return;
        foreach (var id in settings.CachedGameSounds) JXSoundManager.Instance.OrNull()?.PreCacheGameSoundId(id);
    }

    /// <summary>Without a name, nothing is heard.</summary>
    private static void Play(string id)
    {
        if (id != "") JXEngineNotifications.RaiseAudio(id);
    }

    private static void PlayOnce(string id)
    {
        if (JXSoundManager.Instance.OrNull()?.IsSoundEventPlaying(id) != true) Play(id);
    }

    private static void Stop(string id) => JXEngineNotifications.RaiseAudio(id, true);

    private static void PlayFrom(Dictionary<string, string> sounds, string key)
    {
        if (sounds.TryGetValue(key, out var id) && id != "") Play(id);
    }

    private static void Mute(bool mute, params ReadOnlySpan<ProtoSoundGroup> groups)
    {
        foreach (var group in groups) JXSoundManager.Instance.OrNull()?.SetGroupMute(group, mute);
    }

    private static void SetLoudness(string key, float loudness)
    {
        Preferences.Set(key, loudness);
        ApplyLoudness();
    }

    /// <summary>Fanfares belong to both: the louder one counts.</summary>
    private static void ApplyLoudness()
    {
        var (music, sfx) = (MusicLoudness, SFXLoudness);
        foreach (var (group, loudness) in (ReadOnlySpan<(ProtoSoundGroup, float)>)[
            (ProtoSoundGroup.music, music), (ProtoSoundGroup.fx, sfx), (ProtoSoundGroup.vo, sfx), (ProtoSoundGroup.fanfare, MathF.Max(music, sfx))])
            JXSoundManager.Instance.OrNull()?.GetSoundGroup(group)?.SetLoudness(loudness * loudness);
    }

    private static void Switched(string fromLocation, string what, bool isOn)
    {
        StatManager.TrackCount(fromLocation, what, isOn ? "on" : "off", 1);
        if (sfxEnabled) Play(settings.buttonClick);
    }

    private static (string Loop, string End) RollupOf(DooberRollups rollupType) => rollupType switch
    {
        DooberRollups.BonusCoins => (settings.bonusCoinRollupLoop, settings.bonusCoinRollupEnd),
        DooberRollups.Sugar => (settings.sugarRollupLoop, settings.sugarRollupEnd),
        DooberRollups.PostLevel => (settings.postLevelRollupLoop, settings.postLevelRollupEnd),
        _ => (settings.coinRollupLoop, settings.coinRollupEnd),
    };

    /// <summary>Once in a run.</summary>
    private static IEnumerator LogSessionStats()
    {
        yield return Wait.Seconds(LogSessionStatsDelay);
        StatManager.TrackCount("game_stats", "audio", JXPlugin.GetDeviceVolume().ToString(CultureInfo.InvariantCulture), musicEnabled ? "on" : "off",
            sfxEnabled ? "on" : "off",
            JXPlugin.GetHeadsetPluggedIn() ? "yes" : "no", 1);
    }
}

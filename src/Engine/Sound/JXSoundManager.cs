using Orvane.Core.Util;

/// <summary>
/// Plays all sounds of the game. The game names an event, the data say which files that is and how they sound: on one of four groups of
/// voices, each with its own loudness. Everything is silent until the player's choices are known.
/// </summary>
public sealed partial class JXSoundManager : Component
{
    private const int kNumberOfAudioMusicSources = 2;
    private const int kNumberOfAudioFxSources = 10;
    private const int kNumberOfAudioFanfareSources = 2;
    private const int kNumberOfAudioVOSources = 1;
    private const float kMusicFadeoutLength = 0.5f;

    private static JXSoundManager? _instance;

    private SODictionary<ProtoSound>? _eventSoundMap;
    private SceneObject? _soundManagerObj;
    private MusicSoundGroup? _musicGroup;
    private FXSoundGroup? _fxGroup;
    private SoundGroup? _fanfareGroup;
    private SoundGroup? _voGroup;
    private JXSoundDuckHelper? _duckHelper;
    private bool _applicationIsPaused;

    /// <summary>The moment to load sounds that must be there at once.</summary>
    public static event Action? OnCacheAudioTriggered;

    public static JXSoundManager? Instance => _instance.OrNull();

    /// <summary>Weak machines use one file for each effect, not several in turn.</summary>
    public static bool UseReducedAudio => JXPerformanceManager.Instance.OrNull() is { UseReducedAudio: true };

    /// <summary>The volume of 1: all others are shares of it.</summary>
    public float MaxVolume { get; set; } = 1;

    public bool isMusicPlaying => isSoundGroupPlaying(ProtoSoundGroup.music);

    public bool isFXPlaying => isSoundGroupPlaying(ProtoSoundGroup.fx);

    public bool isFanfarePlaying => isSoundGroupPlaying(ProtoSoundGroup.fanfare);

    public bool isVOPlaying => isSoundGroupPlaying(ProtoSoundGroup.vo);

    /// <summary>The records of all sounds, once there are data.</summary>
    private SODictionary<ProtoSound>? eventSoundMap => _eventSoundMap ??= JXProtoDatabase.GetSODictionaryByType<ProtoSound>(true);

    public SoundGroup? GetSoundGroup(ProtoSoundGroup group) => group switch
    {
        ProtoSoundGroup.music => _musicGroup,
        ProtoSoundGroup.fx => _fxGroup,
        ProtoSoundGroup.fanfare => _fanfareGroup,
        ProtoSoundGroup.vo => _voGroup,
        _ => null,
    };

    public ProtoSound? GetCachedSound(string? soundID) =>
        !string.IsNullOrEmpty(soundID) && eventSoundMap != null && eventSoundMap.TryGetValue(soundID, out var sound) ? sound : null;

    /// <summary>Frees the memory of what nobody hears now.</summary>
    public void UnloadUnusedSounds() =>
        Sounds.Unload(Enum.GetValues<ProtoSoundGroup>().SelectMany(group => GetSoundGroup(group)?.GetPlayingClips() ?? []).ToHashSet());

    public bool isSoundGroupPlaying(ProtoSoundGroup group) => GetSoundGroup(group) is { IsPlaying: true };

    public bool IsSoundEventPlaying(string soundID) => GetCachedSound(soundID) is { } sound && GetSoundGroup(sound.group)?.IsSoundEventPlaying(soundID) == true;

    public int GetSoundInstanceCount(string soundID) =>
        GetCachedSound(soundID) is { } sound ? GetSoundGroup(sound.group)?.GetSoundInstanceCount(soundID) ?? 0 : 0;

    public void SetGroupMute(ProtoSoundGroup group, bool mute) => GetSoundGroup(group)?.SetMute(mute);

    public bool GetGroupMute(ProtoSoundGroup group) => GetSoundGroup(group)?.Mute ?? true;

    public float GetGroupVolume(ProtoSoundGroup group) => GetSoundGroup(group)?.Volume ?? -1;

    protected override void OnCreated()
    {
        _instance = this;
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXPerformanceManager));
    }

    protected override void OnFirstRun()
    {
        SetupMixer();
        _soundManagerObj = new SceneObject("SoundManager");
        Scenes.Keep(_soundManagerObj);
        _audioListener = _soundManagerObj.AddChild("3dListener", ears => ears.LocalPosition = _silent3dAudioPosition).Add<Listener>();
        _musicGroup = new MusicSoundGroup(this, ProtoSoundGroup.music, kNumberOfAudioMusicSources, _soundManagerObj);
        _fxGroup = new FXSoundGroup(this, ProtoSoundGroup.fx, kNumberOfAudioFxSources, _soundManagerObj);
        _fanfareGroup = new SoundGroup(this, ProtoSoundGroup.fanfare, kNumberOfAudioFanfareSources, _soundManagerObj);
        _voGroup = new SoundGroup(this, ProtoSoundGroup.vo, kNumberOfAudioVOSources, _soundManagerObj);
        _duckHelper = new JXSoundDuckHelper(this);
        _duckHelper.MuteAllSounds();
        JXEngineNotifications.Audio += OnAudioEvent;
        JXEngineNotifications.AdvancedAudio += OnAdvancedAudioEvent;
    }

    protected override void OnFrame()
    {
        if (_musicOverrideList != null && !isMusicPlaying) NextMusicClip();
        _duckHelper!.UpdateDucking();
        _fxGroup!.UpdateTargetLocation();
        UpdateListenerPosition();
        _musicGroup!.UpdateFades();
        _fxGroup.UpdateFades();
        _fanfareGroup!.UpdateFades();
        _voGroup!.UpdateFades();
        UpdateQueue();
    }

    protected override void OnPause(bool isPaused) => _applicationIsPaused = isPaused;

    protected override void OnDestroyed()
    {
        JXEngineNotifications.Audio -= OnAudioEvent;
        JXEngineNotifications.AdvancedAudio -= OnAdvancedAudioEvent;
        if (_instance == this) _instance = null;
    }

    private static System.Collections.IEnumerator StartupInitializer()
    {
        OnCacheAudioTriggered.Tell();
        yield break;
    }
}

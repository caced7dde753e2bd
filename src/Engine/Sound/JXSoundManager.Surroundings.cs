/// <summary>Where the game listens from, what its voices lead through, and the sounds that wait in memory.</summary>
public sealed partial class JXSoundManager
{
    private const string kMixerName = "Sounds/MarzelMixer.mixer";

    private static Vector3 _silent3dAudioPosition = new(1000, 1000, 1000);

    private MixerDesk? _mixer;
    private MixerGroup? _fxMixer;
    private MixerGroup? _voMixer;
    private MixerGroup? _fanfareMixer;
    private MixerGroup? _musicMixer;
    private Listener? _audioListener;
    private Camera? _camera;
    private bool _is3dAudioEnabled;

    /// <summary>The ears stand here, as the camera sees it...</summary>
    public Vector3 CameraListenerOffset { get; set; } = new(0.63f, 0.37f, 18.19f);

    /// <summary>...or where it looks at the ground.</summary>
    public bool CalculateOffset { get; set; }

    /// <summary>Off, whatever sounds from a place is too far away to be heard.</summary>
    public void Enable3dAudio(bool enabled)
    {
        _is3dAudioEnabled = enabled;
        if (!enabled && _audioListener.Exists()) _audioListener.Object.Position = _silent3dAudioPosition;
    }

    public void ChangeMixerSnapshot(string snapshotName, float transitionTime) => _mixer?.ChangeTo(snapshotName, transitionTime);

    public MixerGroup? GetMixerForData(ProtoSound sound)
    {
        if (!string.IsNullOrEmpty(sound.mixerChannel) && _mixer?.Find(sound.mixerChannel) is { } own) return own;
        return sound.group switch
        {
            ProtoSoundGroup.music => _musicMixer,
            ProtoSoundGroup.fanfare => _fanfareMixer,
            ProtoSoundGroup.vo => _voMixer,
            _ => _fxMixer,
        };
    }

    public SoundClip? GetAudioClip(string soundFile, JXAssetManager.CachePolicy policy) => JXAssetManager.LoadAudioClip(ClipPath(soundFile), policy);

    /// <summary>Has its files in memory before it is played for the first time.</summary>
    public void PreCacheGameSoundId(string soundID)
    {
        foreach (var file in CachedFiles(soundID)) GetAudioClip(file, JXAssetManager.CachePolicy.EvictManually)?.Load();
    }

    public void NukePreCacheGameSoundId(string soundID)
    {
        foreach (var file in CachedFiles(soundID)) JXAssetManager.ClearAssetFromCache(ClipPath(file));
    }

    private static string ClipPath(string soundFile) => "Sounds/" + soundFile + JXAssetManager.kAudioExt;

    private IEnumerable<string> CachedFiles(string soundID) =>
        (GetCachedSound(soundID)?.soundFiles ?? []).Take(UseReducedAudio ? 1 : int.MaxValue).Where(file => !string.IsNullOrEmpty(file));

    /// <summary>Reads the mixer's settings; without any, all sounds are played as they are.</summary>
    private void SetupMixer()
    {
        _mixer = JXAssetManager.Load<MixerDesk>(kMixerName);
        _fxMixer = _mixer?.Find("FX Sub");
        _voMixer = _mixer?.Find("VO Sub");
        _fanfareMixer = _mixer?.Find("Fanfare Sub");
        _musicMixer = _mixer?.Find("MX Sub");
    }

    private void UpdateListenerPosition()
    {
        if (!_audioListener.Exists()) return;
        var ears = _audioListener.Object;
        if (!_is3dAudioEnabled || FindCamera().OrNull() is not { } camera)
        {
            ears.Position = _silent3dAudioPosition;
            return;
        }

        var eye = camera.Object;
        if (!CalculateOffset)
        {
            ears.Rotation = eye.Rotation;
            ears.Position = eye.ToWorld(CameraListenerOffset);
            return;
        }

        var forward = Vector3.Transform(Vector3.UnitZ, eye.Rotation);
        var distance = forward.Y == 0 ? -1 : -eye.Position.Y / forward.Y;
        if (distance > 0) ears.Position = eye.Position + forward * distance;
    }

    private Camera? FindCamera()
    {
        if (!_camera.Exists() || !_camera.IsRunning) _camera = Camera.Of(Layers.Index("Game3D"));
        return _camera;
    }
}

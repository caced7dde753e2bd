using System.Numerics;

namespace Stage;

/// <summary>
/// Plays one sound at a time, at its object's place if it is told to. It keeps time by the game's ticks, with and without a loudspeaker,
/// since the game waits for sounds to end.
/// </summary>
public sealed class Voice : Component
{
    /// <summary>Two of the same sound closer together than this would blur: only the first is heard.</summary>
    private const float Apart = .04f;

    /// <summary>Sounds stay near the middle.</summary>
    private const float WidestPan = .3f;

    private static Random _chance = new(1);

    private PlayingSound? _sound;
    private bool _begins;
    private float _length;

    public SoundClip? Clip { get; set; }

    public float Volume { get; set; } = 1;

    public float Pitch { get; set; } = 1;

    public bool IsMuted { get; set; }

    /// <summary>What the player has chosen for this kind of sound, whatever the game does with its <see cref="Volume"/>.</summary>
    public float Loudness { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>-1 is left and 1 right, of what is allowed at all.</summary>
    public float Pan { get; set; }

    /// <summary>Its knob turns this voice down with all others of the group.</summary>
    public MixerGroup? Group { get; set; }

    /// <summary>0 is the most important, 255 the least.</summary>
    public int Priority { get; set; } = 128;

    /// <summary>1 is heard as from its place, 0 the same everywhere.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>Up to here it is as loud as it can be...</summary>
    public float MinDistance { get; set; } = 1;

    /// <summary>...and from here on silent.</summary>
    public float MaxDistance { get; set; } = 500;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds into the sound.</summary>
    public float Time { get; set; }

    public void Play()
    {
        Stop();
        if (Clip == null || !IsRunning) return;
        (IsPlaying, _begins, Time) = (true, true, 0);
        _length = Clip.Length;
    }

    public void Stop()
    {
        IsPlaying = false;
        if (_sound != null) _sound.IsStopped = true;
        _sound = null;
    }

    /// <summary>Brings in a layer of the music, or takes it out: from the next bar on, within so many seconds.</summary>
    public void FadeLayer(string name, float volume, float seconds)
    {
        if (Clip == null || _sound == null) return;
        for (var i = 0; i < Clip.Layers.Count; i++)
            if (Clip.Layers[i] == name) _sound.FadeLayer(i, volume, seconds);
    }

    protected internal override void OnFrame()
    {
        if (!IsPlaying || _begins) return;
        Time += StageClock.UnscaledDelta * MathF.Max(.01f, Pitch);
        if (Time < _length) return;
        if (Loops)
        {
            Time -= _length;
            return;
        }

        IsPlaying = false;
        _sound = null; // the loudspeaker may be a moment behind: it plays to its end
    }

    /// <summary>By now whoever started it has said how it is to sound.</summary>
    protected internal override void OnLateFrame()
    {
        if (!IsPlaying) return;
        var isNew = _begins;
        if (isNew) Begin();
        if (_sound == null) return;
        var (volume, pan) = IsMuted ? (0, 0) : FindPlace();
        volume *= Loudness * (Group?.Volume ?? 1);
        _sound.Left = volume * MathF.Min(1, 1 - pan * WidestPan);
        _sound.Right = volume * MathF.Min(1, 1 + pan * WidestPan);
        (_sound.Pitch, _sound.Loops) = (Pitch, Loops);
        if (isNew) SoundMixer.Current!.Begin(_sound);
    }

    protected override void OnDisabled() => Stop();

    private void Begin()
    {
        _begins = false;
        var take = Clip!.Take(_chance);
        _length = take[0].Frames / (float)SoundMixer.Rate;
        if (SoundMixer.Current is not { } mixer || (!mixer.IsHeard && !Loops) || StageClock.UnscaledNow - Clip.LastHeard < Apart) return;
        Clip.LastHeard = StageClock.UnscaledNow;
        _sound = new PlayingSound(Clip, take, mixer.Reader, Time);
    }

    private (float Volume, float Pan) FindPlace()
    {
        if (SpatialBlend <= 0 || !Listener.Current.Exists()) return (Volume, Pan);
        var ears = Listener.Current.Object;
        var way = Object.Position - ears.Position;
        var distance = way.Length();
        var near = 1 - Math.Clamp((distance - MinDistance) / MathF.Max(MaxDistance - MinDistance, 1e-3f), 0, 1);
        var side = distance > 1e-3f ? Vector3.Dot(way / distance, Vector3.Transform(Vector3.UnitX, ears.Rotation)) : 0;
        return (Volume * float.Lerp(1, near, SpatialBlend), float.Lerp(Pan, side, SpatialBlend));
    }
}

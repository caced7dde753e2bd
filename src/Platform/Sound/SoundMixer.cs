using System.Collections.Concurrent;

namespace Stage;

/// <summary>
/// Adds up all that sounds for a loudspeaker. The game hands over what begins, and changes its loudness while it plays; everything else
/// happens on the loudspeaker's thread.
/// </summary>
public sealed class SoundMixer
{
    /// <summary>Samples of a channel in a second.</summary>
    public const int Rate = 48000;

    private const float Level = .75f;
    private const float Knee = .65f;
    private const float Above = .24f;
    private const int MostWaiting = 50;

    private readonly ConcurrentQueue<PlayingSound> _new = [];
    private readonly List<PlayingSound> _playing = [];
    private bool _hasFailed;
    private bool _wasPaused;

    /// <summary>Null while there is no loudspeaker.</summary>
    public static SoundMixer? Current { get; private set; }

    /// <summary>Everything waits where it is, and nothing is heard.</summary>
    public bool IsPaused { get; set; }

    /// <summary>How many sounds can be heard at the moment.</summary>
    public int Count => _playing.Count;

    /// <summary>False while the loudspeaker has gone: it fetches nothing any more, and what begins would be kept.</summary>
    internal bool IsHeard => _new.Count < MostWaiting;

    internal SoundReader Reader { get; } = new();

    public static void Play(ISoundDevice device)
    {
        var mixer = new SoundMixer();
        Current = device.Start(mixer) ? mixer : null;
    }

    /// <summary>The next samples for the loudspeaker, left and right in turns.</summary>
    public void Fill(Span<float> stereo)
    {
        stereo.Clear();
        var (isPaused, wasPaused) = (IsPaused, _wasPaused);
        _wasPaused = isPaused;
        if (isPaused && wasPaused) return;
        try
        {
            while (_new.TryDequeue(out var sound)) _playing.Add(sound);
            for (var i = _playing.Count - 1; i >= 0; i--)
                if (!_playing[i].AddTo(stereo)) _playing.RemoveAt(i);
            foreach (ref var sample in stereo) sample = Soften(sample * Level);
            if (isPaused != wasPaused) Fade(stereo, isPaused);
        }
        catch (Exception error) // it would end the program: nothing above can catch it
        {
            stereo.Clear();
            if (!_hasFailed) StageLog.Error("The sounds can't be mixed: the game is silent", error);
            _hasFailed = true;
        }
    }

    /// <summary>
    /// For a loudspeaker that begins again after it had gone; while it asks for nothing. Music goes on there, and what was to be heard meanwhile is over.
    /// </summary>
    public void SkipMissed()
    {
        while (_new.TryDequeue(out var sound)) _playing.Add(sound);
        for (var i = _playing.Count - 1; i >= 0; i--)
        {
            if (_playing[i] is { Loops: true, IsStopped: false }) continue;
            _playing[i].Close();
            _playing.RemoveAt(i);
        }

        _wasPaused = true; // it fades in
    }

    /// <summary>Whether what sounds has so many samples ready; for whoever asks faster than time passes. On the thread that asks for them.</summary>
    public bool IsReady(int frames)
    {
        while (_new.TryDequeue(out var sound)) _playing.Add(sound);
        return _playing.TrueForAll(sound => sound.IsReady(frames));
    }

    internal void Begin(PlayingSound sound) => _new.Enqueue(sound);

    /// <summary>Out, or in again, so that it doesn't click.</summary>
    private static void Fade(Span<float> stereo, bool isOut)
    {
        for (var i = 0; i < stereo.Length; i++)
        {
            var share = i / (float)stereo.Length;
            stereo[i] *= isOut ? 1 - share : share;
        }
    }

    /// <summary>Leaves the quiet as it is, and rounds what would be too loud.</summary>
    private static float Soften(float x)
    {
        var loud = MathF.Abs(x) - Knee;
        return loud <= 0 ? x : MathF.CopySign(Knee + Above * MathF.Tanh(loud / Above), x);
    }
}

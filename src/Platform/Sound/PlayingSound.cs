/*
 * Mixes the layers of one clip into the loudspeaker's buffer. The game's thread creates it and
 * sets its loudness, pitch and layer volumes, while AddTo runs for the mixer when the buffer is
 * filled. AddTo goes chunk by chunk: Read sums the layers into _sum, from streams or from samples
 * in memory, and AddTo then applies the loudness of each side and the fade. The first file decides
 * which of the two sources is used.
 */
namespace Stage;

/// <summary>A sound on its way through the mixer. The game sets how loud it wants it; the loudspeaker's thread follows smoothly.</summary>
internal sealed class PlayingSound
{
    private const int Chunk = 512;
    private const float MusicAttack = .3f; // the first beat of what goes round carries the echo of its end
    private const float MusicRelease = .4f; // cut off it would sound like a fault
    private const float LayerFade = .3f;

    private readonly SoundFile[] _files;
    private readonly SoundStream?[] _streams;
    private float[]? _samples; // kept while it plays, whoever frees them
    private readonly SoundClip _clip;
    private readonly float[] _layers;
    private readonly (float Volume, float Seconds)[] _asked;
    private readonly (float Volume, float Seconds)[] _goals;
    private readonly float[] _read = new float[Chunk * 2];
    private readonly float[] _sum = new float[Chunk * 2];
    private float _nowLeft;
    private float _nowRight;
    private float _attack;
    private double _frame;
    private int _round;
    private bool _isHeard;

    public PlayingSound(SoundClip clip, SoundFile[] files, SoundReader reader, float start)
    {
        (_clip, _files) = (clip, files);
        foreach (var file in files)
            if (!file.IsStreamed) reader.Load(file);
        var first = Math.Clamp((int)(start * SoundMixer.Rate), 0, files[0].Frames - 1);
        _streams = [.. files.Select(file => file.IsStreamed ? reader.Open(file, first) : null)];
        _frame = first;
        _attack = clip.Bar == 0 ? 1 : 0;
        _asked = [.. files.Select((_, i) => (i < clip.Waits.Length && clip.Waits[i] ? 0f : 1f, LayerFade))];
        _goals = [.. _asked];
        _layers = [.. files.Select((_, i) => GoalOf(i))];
    }

    public float Left { get; set; }

    public float Right { get; set; }

    /// <summary>Long music always keeps its own.</summary>
    public float Pitch { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Fades within a moment, so that it doesn't click; long music takes its time.</summary>
    public volatile bool IsStopped;

    /// <summary>From the next bar on.</summary>
    public void FadeLayer(int layer, float volume, float seconds) => _asked[layer] = (volume, seconds);

    public bool IsReady(int frames) => _streams[0] != null
        ? Array.TrueForAll(_streams, stream => stream!.Ready >= frames)
        : (_samples ??= _files[0].Samples) != null;

    /// <summary>False when it is over.</summary>
    public bool AddTo(Span<float> stereo)
    {
        var isEnding = IsStopped;
        var fadesOut = isEnding && _streams[0] != null;
        // A stopped sound from memory glides to 0 within this buffer and is then over. A stream
        // keeps its loudness here and sinks with _attack instead, over MusicRelease.
        var (left, right) = isEnding && !fadesOut ? (0, 0) : (Left, Right);
        var frames = stereo.Length / 2;
        var goesOn = true;
        for (var done = 0; done < frames && goesOn;)
        {
            // The stream with the least ready sets the pace, so that the layers stay together and
            // Take never asks for more than there is.
            var count = Math.Min(Chunk, frames - done);
            foreach (var stream in _streams)
                if (stream != null) count = Math.Min(count, stream.Ready);
            if (count == 0 || _streams[0] == null && (_samples ??= _files[0].Samples) == null) // not there yet: all layers wait together
            {
                if (fadesOut) _attack = 0; // for what isn't wanted any more nobody waits
                break;
            }

            count = Read(count, out goesOn);
            if (!_isHeard) (_nowLeft, _nowRight, _isHeard) = (left, right, true); // the first tap is as hard as it was recorded
            // Measured by what is left of the buffer, so that the loudness arrives just at its
            // end: of 1024 frames the first 512 go half the way, the next 512 the rest.
            var share = 1f / (frames - done);
            var (stepLeft, stepRight) = ((left - _nowLeft) * share, (right - _nowRight) * share);
            var attack = fadesOut ? -1 / (MusicRelease * SoundMixer.Rate) : 1 / (MusicAttack * SoundMixer.Rate);
            for (var i = 0; i < count; i++)
            {
                _attack = Math.Clamp(_attack + attack, 0, 1);
                stereo[(done + i) * 2] += _sum[i * 2] * _nowLeft * _attack;
                stereo[(done + i) * 2 + 1] += _sum[i * 2 + 1] * _nowRight * _attack;
                _nowLeft += stepLeft;
                _nowRight += stepRight;
            }

            done += count;
        }

        if (goesOn && (!isEnding || fadesOut && _attack > 0)) return true;
        Close();
        return false;
    }

    /// <summary>
    /// Only sets a flag: the reading thread disposes of the stream, since it may be filling it
    /// right now.
    /// </summary>
    public void Close()
    {
        foreach (var stream in _streams)
            if (stream != null) stream.IsClosed = true;
    }

    /// <summary>The next frames of all layers together; fewer if a round ends before.</summary>
    private int Read(int count, out bool goesOn)
    {
        var isStreamed = _streams[0] != null;
        var step = isStreamed ? 1 : Math.Clamp(Pitch, .1f, 4);
        var length = _files[0].Frames;
        // No further than the round goes: 100 frames left at step 1.5 give 67. The caller must not
        // pass 0, or the bounds would cross and Clamp would throw.
        count = (int)Math.Clamp(Math.Ceiling((length - _frame) / step), 1, count);
        Array.Clear(_sum);
        // What was asked becomes the goal in the chunk that reaches a bar line: with a bar of
        // 96000 and _frame at 95700, 512 frames get there, so the fade starts 300 frames early.
        if (_clip.Bar == 0 || _frame % _clip.Bar + count >= _clip.Bar || _frame == 0) _asked.CopyTo(_goals, 0);
        for (var layer = 0; layer < _files.Length; layer++)
        {
            if (_streams[layer] is { } stream) stream.Take(_read.AsSpan(0, count * 2));
            else Take(_files[layer], step, count);
            var now = _layers[layer];
            var goal = GoalOf(layer);
            // Seconds are meant for the whole way from 0 to 1: .3 makes 14400 frames, and half the
            // way takes half of them. The lower bound keeps 0 seconds from dividing by zero.
            var change = 1 / (MathF.Max(.005f, _goals[layer].Seconds) * SoundMixer.Rate);
            for (var i = 0; i < count * 2; i += 2)
            {
                now = now < goal ? MathF.Min(goal, now + change) : MathF.Max(goal, now - change);
                _sum[i] += _read[i] * now;
                _sum[i + 1] += _read[i + 1] * now;
            }

            _layers[layer] = now;
        }

        _frame += count * step;
        goesOn = true;
        if (_frame < length) return count;
        // The overshoot is kept, so that the seam isn't heard at other pitches: 67 steps of 1.5
        // through 100 frames begin the next round at .5.
        _frame -= length;
        _round++;
        goesOn = Loops;
        return count;
    }

    /// <summary>
    /// Blends neighbouring frames: place 10.25 is three quarters of frame 10 and one quarter of
    /// frame 11. A file with one channel gives it to both sides.
    /// </summary>
    private void Take(SoundFile file, double step, int count)
    {
        var samples = _samples!;
        var (channels, last) = (file.Channels, file.Frames - 1);
        for (var i = 0; i < count; i++)
        {
            var place = _frame + i * step;
            var at = Math.Min((int)place, last);
            var next = Math.Min(at + 1, last);
            var share = (float)(place - at);
            for (var side = 0; side < 2; side++)
            {
                var channel = Math.Min(side, channels - 1);
                var here = samples[at * channels + channel];
                _read[i * 2 + side] = here + (samples[next * channels + channel] - here) * share;
            }
        }
    }

    /// <summary>
    /// The volume a layer heads for in this round, or 0 where the pattern leaves it out. With the
    /// rounds 110 and 101 the second layer sounds in rounds 0 and 2, but not in 1.
    /// </summary>
    private float GoalOf(int layer)
    {
        var rounds = _clip.Rounds;
        return rounds.Length == 0 || layer >= rounds[0].Length || rounds[_round % rounds.Length][layer] ? _goals[layer].Volume : 0;
    }
}

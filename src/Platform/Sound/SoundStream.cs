using NVorbis;

namespace Stage;

/// <summary>
/// Long music on its way from the file to the loudspeaker: one thread reads ahead, another one plays. It goes round without a gap.
/// </summary>
/// <param name="start">The frame with which it begins.</param>
internal sealed class SoundStream(SoundFile file, int start)
{
    private const int Size = 1 << 16; // frames, which is more than a second

    private readonly float[] _ring = new float[Size * 2];
    private readonly float[] _read = new float[4096];
    private VorbisReader? _reader;
    private int _frame = start;
    private long _written;
    private long _played;

    /// <summary>Set by whoever plays it, when he needs no more.</summary>
    public volatile bool IsClosed;

    /// <summary>Frames that can be played at once.</summary>
    public int Ready => (int)(Volatile.Read(ref _written) - _played);

    /// <summary>On the reading thread: as much as there is room for.</summary>
    public void Fill()
    {
        if (_reader == null)
        {
            _reader = file.Open();
            if (_frame > 0) _reader.SeekTo(_frame);
        }

        while (!IsClosed)
        {
            var room = Size - (int)(_written - Volatile.Read(ref _played));
            var wanted = Math.Min(Math.Min(room, _read.Length / file.Channels), file.Frames - _frame);
            if (room < _read.Length) return;
            var count = _reader.ReadSamples(_read, 0, wanted * file.Channels) / file.Channels;
            if (count == 0) // the file is shorter than it says: the rest is silent
            {
                count = wanted;
                Array.Clear(_read);
            }

            for (var i = 0; i < count; i++)
            {
                var place = (int)((_written + i) % Size) * 2;
                _ring[place] = _read[i * file.Channels];
                _ring[place + 1] = _read[i * file.Channels + file.Channels - 1];
            }

            Volatile.Write(ref _written, _written + count);
            _frame += count;
            if (_frame < file.Frames) continue;
            _frame = 0;
            _reader.SeekTo(0);
        }
    }

    public void Close() => _reader?.Dispose();

    /// <summary>On the playing thread, never more than is ready.</summary>
    public void Take(Span<float> stereo)
    {
        var start = (int)(_played % Size) * 2;
        var first = Math.Min(stereo.Length, _ring.Length - start);
        _ring.AsSpan(start, first).CopyTo(stereo);
        _ring.AsSpan(0, stereo.Length - first).CopyTo(stereo[first..]);
        Volatile.Write(ref _played, _played + stereo.Length / 2);
    }
}

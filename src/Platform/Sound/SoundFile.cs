using System.Buffers.Binary;
using NVorbis;

namespace Stage;

/// <summary>One recorded file. How long it is, is known at once; its samples come in the background when they are needed.</summary>
internal sealed class SoundFile
{
    /// <summary>What is longer than this isn't kept in memory, but read as it plays.</summary>
    private const int LongestKept = 4 * SoundMixer.Rate;

    private const int LongestPage = 65307;

    private readonly Func<Stream> _open;
    private volatile float[]? _samples;
    private int _isAsked;

    public SoundFile(string name, Func<Stream> open, int loopEnd = 0)
    {
        _open = open;
        using var file = open();
        Span<byte> head = stackalloc byte[64];
        file.ReadExactly(head);
        // The first page holds the channels and the rate, the last one the number of samples up to its end.
        if (!head.StartsWith("OggS"u8) || !head[29..].StartsWith("vorbis"u8)) throw new InvalidDataException($"{name} is no Ogg Vorbis file");
        Channels = head[39];
        var rate = BinaryPrimitives.ReadInt32LittleEndian(head[40..]);
        if (rate != SoundMixer.Rate) throw new InvalidDataException($"{name} has {rate} samples a second, not {SoundMixer.Rate}");
        var tail = new byte[Math.Min(file.Length, LongestPage)];
        file.Seek(-tail.Length, SeekOrigin.End);
        file.ReadExactly(tail);
        var lastPage = tail.AsSpan().LastIndexOf("OggS"u8);
        if (lastPage < 0 || lastPage + 14 > tail.Length) throw new InvalidDataException($"{name} is cut off");
        var end = (int)BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(lastPage + 6));
        Frames = loopEnd > 0 ? Math.Min(loopEnd, end) : end;
    }

    public int Channels { get; }

    /// <summary>Samples of each channel, up to where a loop begins again.</summary>
    public int Frames { get; }

    public bool IsStreamed => Frames > LongestKept;

    /// <summary>The channels in turns; null until someone has asked for them and they have come.</summary>
    public float[]? Samples => _samples;

    public VorbisReader Open() => new(_open(), true) { ClipSamples = false };

    /// <summary>True for the first who asks: he sees to it that they come.</summary>
    public bool Ask() => _samples == null && Interlocked.Exchange(ref _isAsked, 1) == 0;

    /// <summary>Whoever plays them keeps them to the end.</summary>
    public void Forget()
    {
        _samples = null;
        Interlocked.Exchange(ref _isAsked, 0);
    }

    /// <summary>Takes some milliseconds, so not on the game's thread.</summary>
    public void Decode()
    {
        var samples = new float[Frames * Channels];
        using var reader = Open();
        for (var done = 0; done < samples.Length;)
        {
            var read = reader.ReadSamples(samples, done, samples.Length - done);
            if (read == 0) break; // a damaged end is silent
            done += read;
        }

        _samples = samples;
    }
}

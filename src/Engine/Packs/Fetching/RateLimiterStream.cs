/*
 * Forwards writes to another stream and slows the writer down by sleeping after each one. The
 * speed is the average of AmountWritten over the time on Stopwatch, which starts with the first
 * write. The target can be exchanged between writes without resetting either, but must be set
 * before Write or Flush.
 */
using System.Diagnostics;

namespace Orvane.Glenmark.DLC;

/// <summary>Passes bytes on, measures how fast they come, and holds them back on request.</summary>
public class RateLimiterStream : WriteOnlyStream
{
    private Stream? _target;

    public RateLimiterStream()
    {
    }

    public RateLimiterStream(Stream stream)
    {
        ArgumentNullException.ThrowIfNull(stream);
        if (!stream.CanWrite) throw new ArgumentException("Stream must support writing.");
        _target = stream;
    }

    /// <summary>Where they go. It isn't closed with this one.</summary>
    public Stream? Stream
    {
        get => _target;
        set => _target = value;
    }

    public long AmountWritten { get; set; }
    public long CurrentBytesPerSecond { get; set; }

    /// <summary>Below 1 is no limit.</summary>
    public long LimitToBytesPerSecond { get; set; }

    public Stopwatch Stopwatch { get; set; } = new();

    public override void Write(byte[] buffer, int offset, int count)
    {
        var target = Target();
        if (!Stopwatch.IsRunning) Stopwatch.Start();
        target.Write(buffer, offset, count);
        AmountWritten += count;
        while (true)
        {
            var seconds = Stopwatch.Elapsed.TotalSeconds;
            if (seconds > 0)
            {
                // With a limit of 1000 and 2000 bytes written after 0.5 s, the average is 4000, so
                // the loop sleeps until about 2 s have passed. The limit is read anew on each
                // turn, so a change also frees a waiting write.
                CurrentBytesPerSecond = (long)(AmountWritten / seconds);
                if (LimitToBytesPerSecond < 1 || LimitToBytesPerSecond >= CurrentBytesPerSecond) return;
            }

            Thread.Sleep(1);
        }
    }

    public override void Flush() => Target().Flush();

    private Stream Target() => _target ?? throw new InvalidOperationException("RateLimiterStream.Stream must be assigned.");
}

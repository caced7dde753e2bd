/*
 * Passes writes and flushes on to a list of streams, one after another on the calling thread. If
 * one of them throws, those after it don't get that piece.
 */
namespace Orvane.Glenmark.DLC;

/// <summary>Writes the same to several streams, in their order. It leaves them open.</summary>
public class ForkStream : WriteOnlyStream
{
    public ForkStream(params IEnumerable<Stream> streams)
    {
        Streams = [.. streams];
        for (var i = 0; i < Streams.Count; i++)
        {
            if (Streams[i] == null) throw new ArgumentNullException($"streams[{i}]");
            if (!Streams[i].CanWrite) throw new ArgumentException($"streams[{i}] must be writable.");
        }
    }

    public List<Stream> Streams { get; }

    public override void Write(byte[] buffer, int offset, int count)
    {
        foreach (var stream in Targets()) stream.Write(buffer, offset, count);
    }

    public override void Flush()
    {
        foreach (var stream in Targets()) stream.Flush();
    }

    /// <summary>
    /// An empty list fails here, at the first write or flush, and not in the constructor, so a fork
    /// may start empty and be filled through Streams.
    /// </summary>
    private List<Stream> Targets() =>
        Streams.Count > 0 ? Streams : throw new InvalidOperationException("You must add one or more Streams to a ForkStream before using it.");
}

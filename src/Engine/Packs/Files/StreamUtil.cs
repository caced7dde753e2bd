using System.Text;

namespace Orvane.Glenmark.DLC;

public static class StreamUtil
{
    private const int BufferSize = 1024;

    /// <summary>A small file could unpack to more than the machine has.</summary>
    private const int MostCharacters = 64 << 20;

    /// <summary>Copies from where the source stands to where the destination stands, up to the source's end.</summary>
    /// <exception cref="AsyncControlException">It was stopped; what had been read last isn't written.</exception>
    /// <exception cref="InvalidDataException">There is more of it than there may be.</exception>
    public static void Copy(Stream source, Stream destination, StreamCopyArgs streamCopyArgs, long most = long.MaxValue)
    {
        if (!source.CanRead) throw new InvalidOperationException("Source stream must support reading.");
        if (!destination.CanWrite) throw new InvalidOperationException("Destination stream must support writing.");
        var buffer = streamCopyArgs.Buffer ?? new byte[BufferSize];
        for (int count; (count = source.Read(buffer, 0, buffer.Length)) > 0;)
        {
            if (streamCopyArgs.AsyncControlHandle is { State: not AsyncControlState.Run and var state })
                throw new AsyncControlException("Operation cancelled.", state);
            if ((most -= count) < 0) throw new InvalidDataException("It doesn't come to an end.");
            destination.Write(buffer, 0, count);
        }
    }

    /// <exception cref="InvalidDataException">It is longer than any text of the game.</exception>
    public static string ReadText(Stream stream)
    {
        using var reader = new StreamReader(stream, Encoding.UTF8);
        var text = new StringBuilder();
        var buffer = new char[1 << 14];
        for (int count; (count = reader.Read(buffer, 0, buffer.Length)) > 0;)
            if (text.Append(buffer, 0, count).Length > MostCharacters) throw new InvalidDataException("The text is too long.");
        return text.ToString();
    }

    /// <summary>Moves a part of the stream to its beginning, and cuts off the rest.</summary>
    public static void ShiftAndTruncate(Stream stream, long offset, long count, byte[]? buffer = null)
    {
        if (!stream.CanRead) throw new InvalidOperationException("Stream must support reading.");
        if (!stream.CanWrite) throw new InvalidOperationException("Stream must support writing.");
        if (!stream.CanSeek) throw new InvalidOperationException("Stream must support seeking.");
        buffer ??= new byte[BufferSize];
        for (long moved = 0; moved < count;)
        {
            stream.Position = offset + moved;
            var read = stream.Read(buffer, 0, (int)Math.Min(buffer.Length, count - moved));
            if (read == 0) throw new EndOfStreamException("Unexpected end of stream.");
            stream.Position = moved;
            stream.Write(buffer, 0, read);
            moved += read;
        }

        stream.SetLength(count);
    }
}

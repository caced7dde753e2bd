using System.Collections;
using System.IO.Compression;
using System.Text;

/// <summary>Packs and unpacks in the zlib format: bytes, texts, files.</summary>
public static class JXZip
{
    public const int kBufferSize = 65536;
    public const int kRealtimeBufferSize = 1024;

    /// <summary>What unpacks to more is no saved game, whatever it says.</summary>
    public const int MostUnpacked = 1 << 26;

    /// <summary>As small as it gets.</summary>
    public static byte[] ConvertBytesZlib(byte[] data, CompressionMode compressionMode)
    {
        var result = new MemoryStream();
        if (compressionMode == CompressionMode.Decompress)
        {
            for (var steps = Copy(new MemoryStream(data, false), result, compressionMode, kBufferSize, static () => default, int.MaxValue, MostUnpacked); steps.MoveNext();)
            {
            }
        }
        else
        {
            using var packed = new ZLibStream(result, CompressionLevel.SmallestSize, true);
            packed.Write(data);
        }

        return result.ToArray();
    }

    /// <summary>Leaves the destination open, with everything in it. Yields when a step has taken that long.</summary>
    internal static IEnumerator Copy(Stream src, Stream dest, CompressionMode mode, int bufferSize, Func<DateTime> clock, int sliceInMs, long most = long.MaxValue)
    {
        var sliceEnd = clock();
        var buffer = new byte[bufferSize];
        var packs = mode == CompressionMode.Compress;
        using var codec = packs ? new ZLibStream(dest, CompressionLevel.Optimal, true) : new ZLibStream(src, CompressionMode.Decompress, true);
        var (from, to) = packs ? (src, codec) : ((Stream)codec, dest);
        for (int count; (count = from.Read(buffer)) > 0;)
        {
            if ((most -= count) < 0) throw new InvalidDataException("It would unpack to more than there is room for.");
            to.Write(buffer, 0, count);
            if (clock() <= sliceEnd) continue;
            yield return null;
            sliceEnd = clock().AddMilliseconds(sliceInMs);
        }
    }
}

using System.Collections;
using System.IO.Compression;

/// <summary>Packs or unpacks in steps of a few milliseconds. What goes wrong stands in <see cref="Exception"/>.</summary>
public class JXZipCoroutine(byte[] data, CompressionMode compressionMode, int minimumTimeBetweenYieldsInMs)
{
    private static readonly Wait _nextFrame = Wait.EndOfFrame();

    /// <summary>Null until it has ended well.</summary>
    public byte[]? Output { get; private set; }

    public Exception? Exception { get; private set; }

    public IEnumerator Convert()
    {
        Output = null;
        Exception = null;
        var result = new MemoryStream();
        var steps = JXZip.Copy(new MemoryStream(data, false), result, compressionMode, JXZip.kRealtimeBufferSize, () => JXDateTime.Now,
            minimumTimeBetweenYieldsInMs,
            compressionMode == CompressionMode.Decompress ? JXZip.MostUnpacked : long.MaxValue);
        while (true)
        {
            try
            {
                if (!steps.MoveNext()) break;
            }
            catch (Exception error)
            {
                Exception = error;
                yield break;
            }

            yield return _nextFrame;
        }

        Output = result.ToArray();
    }
}

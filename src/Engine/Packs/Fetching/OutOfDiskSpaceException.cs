/*
 * Reports a full disk together with the bytes needed and the bytes free.
 */
namespace Orvane.Glenmark.DLC;

public class OutOfDiskSpaceException(long bytesRequired, long bytesFree, string message, Exception? inner = null) : IOException(message, inner)
{
    public long BytesRequired { get; } = bytesRequired;
    public long BytesFree { get; } = bytesFree;
}

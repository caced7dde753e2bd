using System.Buffers.Binary;
using System.Text;

namespace MarzelMatch.Data;

/// <summary>Writes what <see cref="WireReader"/> reads.</summary>
public sealed class WireWriter
{
    private readonly MemoryStream _bytes = new();

    public byte[] ToArray() => _bytes.ToArray();

    public void WriteInt64(int number, long value)
    {
        WriteHeader(number, WireType.Varint);
        WriteVarint(unchecked((ulong)value));
    }

    public void WriteFloat(int number, float value)
    {
        WriteHeader(number, WireType.Fixed32);
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteSingleLittleEndian(bytes, value);
        _bytes.Write(bytes);
    }

    public void WriteString(int number, string value) => WriteBytes(number, Encoding.UTF8.GetBytes(value));

    public void WriteBytes(int number, ReadOnlySpan<byte> value)
    {
        WriteHeader(number, WireType.Length);
        WriteVarint((ulong)value.Length);
        _bytes.Write(value);
    }

    public void WriteMessage(int number, Action<WireWriter> write)
    {
        var message = new WireWriter();
        write(message);
        WriteBytes(number, message._bytes.GetBuffer().AsSpan(0, (int)message._bytes.Length));
    }

    private void WriteHeader(int number, WireType type) => WriteVarint((ulong)number << 3 | (uint)type);

    private void WriteVarint(ulong value)
    {
        for (; value >= 0x80; value >>= 7) _bytes.WriteByte((byte)(value | 0x80));
        _bytes.WriteByte((byte)value);
    }
}

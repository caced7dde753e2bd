using System.Buffers.Binary;

namespace Orvane.Core.Util;

/// <summary>The seeded generator behind every random choice of the game's rules.</summary>
public sealed class Xorshift1024Star : RandomNumberGenerator
{
    private const ulong Multiplier = 0x106689D45497FDB5;
    private const int Words = 16;

    private readonly ulong[] _words = new ulong[Words];
    private int _position;

    public Xorshift1024Star(ulong seed)
    {
        for (var i = 0; i < Words; i++) _words[i] = unchecked(seed + (ulong)(i + 1) * Multiplier);
    }

    public override ulong NextValue()
    {
        var words = _words;
        var first = words[_position];
        _position = (_position + 1) & (Words - 1);
        var second = words[_position];
        second ^= second << 31;
        var next = second ^ first ^ (second >> 11) ^ (first >> 30);
        words[_position] = next;
        return unchecked(next * Multiplier);
    }

    /// <summary>Writes 132 bytes: the words and the position, least significant byte first.</summary>
    public void WriteInternalStateToStream(Stream stream)
    {
        Span<byte> bytes = stackalloc byte[Words * sizeof(ulong) + sizeof(int)];
        for (var i = 0; i < Words; i++) BinaryPrimitives.WriteUInt64LittleEndian(bytes[(i * sizeof(ulong))..], _words[i]);
        BinaryPrimitives.WriteInt32LittleEndian(bytes[(Words * sizeof(ulong))..], _position);
        stream.Write(bytes);
        stream.Flush();
    }

    /// <summary>Reads the same bytes back. A stream that ends early throws; the words read until then are kept.</summary>
    public void ReadInternalStateFromStream(Stream stream)
    {
        Span<byte> bytes = stackalloc byte[sizeof(ulong)];
        for (var i = 0; i < Words; i++)
        {
            stream.ReadExactly(bytes);
            _words[i] = BinaryPrimitives.ReadUInt64LittleEndian(bytes);
        }
        stream.ReadExactly(bytes[..sizeof(int)]);
        // A damaged state must not read beside the words.
        _position = BinaryPrimitives.ReadInt32LittleEndian(bytes) & (Words - 1);
    }
}

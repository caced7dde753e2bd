using System.Buffers.Binary;
using System.Text;

namespace MarzelMatch.Data;

/// <summary>
/// Walks through one data file, message by message. Whatever the bytes say, it never leaves the message it is in and
/// never nests without end: it throws a <see cref="WireException"/> instead.
/// </summary>
public ref struct WireReader(ReadOnlySpan<byte> bytes)
{
    /// <summary>The data nests six deep at most.</summary>
    private const int MaxDepth = 64;

    private readonly ReadOnlySpan<byte> _bytes = bytes;
    private int _position;
    private int _end = bytes.Length;
    private int _depth;
    private WireType _type;

    /// <summary>The number of the next field, or 0 at the end of the message.</summary>
    public int NextField()
    {
        if (_position == _end) return 0;
        var header = ReadVarint();
        _type = (WireType)(header & 7);
        var number = header >> 3;
        if (number is 0 or > 536870911) throw new WireException($"Field number {number} at byte {_position}");
        return (int)number;
    }

    /// <summary>True, and already past its header, when the next field has that number too.</summary>
    public bool Continues(int number)
    {
        var start = _position;
        if (NextField() == number) return true;
        _position = start;
        return false;
    }

    /// <summary>How many fields of that number stand in a row, from the one whose header was just read: so a list gets its final size.</summary>
    public readonly int CountRun(int number)
    {
        var ahead = this;
        var count = 0;
        do
        {
            ahead.Skip();
            count++;
        }
        while (ahead.Continues(number));
        return count;
    }

    public int ReadInt32() => unchecked((int)ReadInt64());

    public long ReadInt64()
    {
        Expect(WireType.Varint);
        return unchecked((long)ReadVarint());
    }

    public bool ReadBool() => ReadInt64() switch
    {
        0 => false,
        1 => true,
        var value => throw new WireException($"A flag with the value {value} at byte {_position}"),
    };

    public float ReadFloat()
    {
        Expect(WireType.Fixed32);
        return BinaryPrimitives.ReadSingleLittleEndian(Take(4));
    }

    public string ReadString() => Encoding.UTF8.GetString(ReadSpan());

    public byte[] ReadBytes() => ReadSpan().ToArray();

    /// <summary>Goes into a nested message; its end is then the end of all reading until <see cref="Leave"/>.</summary>
    public int Enter()
    {
        Expect(WireType.Length);
        if (++_depth > MaxDepth) throw new WireException($"Messages nested too deep at byte {_position}");
        var length = ReadLength();
        var outerEnd = _end;
        _end = _position + length;
        return outerEnd;
    }

    public void Leave(int outerEnd)
    {
        _depth--;
        _end = outerEnd;
    }

    public void Skip()
    {
        switch (_type)
        {
            case WireType.Varint: ReadVarint(); break;
            case WireType.Fixed64: Take(8); break;
            case WireType.Length: Take(ReadLength()); break;
            case WireType.Fixed32: Take(4); break;
            case WireType.GroupStart: SkipGroup(); break;
            default: throw new WireException($"Wire type {(int)_type} at byte {_position}");
        }
    }

    private void SkipGroup()
    {
        if (++_depth > MaxDepth) throw new WireException($"Groups nested too deep at byte {_position}");
        while (true)
        {
            if (NextField() == 0) throw new WireException("A group without an end");
            if (_type == WireType.GroupEnd) break;
            Skip();
        }

        _depth--;
    }

    private ReadOnlySpan<byte> ReadSpan()
    {
        Expect(WireType.Length);
        return Take(ReadLength());
    }

    private int ReadLength()
    {
        var length = ReadVarint();
        if (length > (ulong)(_end - _position)) throw new WireException($"A length of {length} at byte {_position} reaches past the end");
        return (int)length;
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        if (count > _end - _position) throw new WireException($"The message ends within a value at byte {_position}");
        var taken = _bytes.Slice(_position, count);
        _position += count;
        return taken;
    }

    private ulong ReadVarint()
    {
        if (_position < _end && _bytes[_position] < 0x80) return _bytes[_position++];
        ulong value = 0;
        for (var shift = 0; shift < 70; shift += 7)
        {
            if (_position == _end) throw new WireException($"The message ends within a number at byte {_position}");
            var next = _bytes[_position++];
            value |= (ulong)(next & 0x7f) << shift;
            if (next < 0x80) return value;
        }

        throw new WireException($"A number of more than ten bytes at byte {_position}");
    }

    private readonly void Expect(WireType type)
    {
        if (_type != type) throw new WireException($"Wire type {(int)_type} where {(int)type} is due, at byte {_position}");
    }
}

using System.Runtime.CompilerServices;

namespace MarzelMatch.Data;

/// <summary>How values of one type stand in a data file.</summary>
internal abstract class ValueForm<T>
{
    public abstract T Read(ref WireReader reader);
    public abstract void Write(WireWriter writer, int number, T value);
}

internal sealed class TextForm : ValueForm<string>
{
    public override string Read(ref WireReader reader) => reader.ReadString();
    public override void Write(WireWriter writer, int number, string value) => writer.WriteString(number, value);
}

internal sealed class BytesForm : ValueForm<byte[]>
{
    public override byte[] Read(ref WireReader reader) => reader.ReadBytes();
    public override void Write(WireWriter writer, int number, byte[] value) => writer.WriteBytes(number, value);
}

internal sealed class FlagForm : ValueForm<bool>
{
    public override bool Read(ref WireReader reader) => reader.ReadBool();
    public override void Write(WireWriter writer, int number, bool value) => writer.WriteInt64(number, value ? 1 : 0);
}

internal sealed class Int32Form : ValueForm<int>
{
    public override int Read(ref WireReader reader) => reader.ReadInt32();
    public override void Write(WireWriter writer, int number, int value) => writer.WriteInt64(number, value);
}

internal sealed class Int64Form : ValueForm<long>
{
    public override long Read(ref WireReader reader) => reader.ReadInt64();
    public override void Write(WireWriter writer, int number, long value) => writer.WriteInt64(number, value);
}

internal sealed class FloatForm : ValueForm<float>
{
    public override float Read(ref WireReader reader) => reader.ReadFloat();
    public override void Write(WireWriter writer, int number, float value) => writer.WriteFloat(number, value);
}

/// <summary>The member's number; one that names no member stays that number.</summary>
internal sealed class EnumForm<T> : ValueForm<T> where T : struct, Enum
{
    public override T Read(ref WireReader reader)
    {
        var value = reader.ReadInt32();
        return Unsafe.As<int, T>(ref value);
    }

    public override void Write(WireWriter writer, int number, T value) => writer.WriteInt64(number, Unsafe.As<T, int>(ref value));
}

/// <summary>A record within another.</summary>
internal sealed class RecordForm<T> : ValueForm<T> where T : class
{
    private RecordSchema? _schema; // only when needed: kinds may hold each other

    private RecordSchema Schema => _schema ??= RecordSchema.Of(typeof(T));

    public override T Read(ref WireReader reader) => (T)Schema.ReadNested(ref reader);

    public override void Write(WireWriter writer, int number, T value) =>
        writer.WriteMessage(number, message => Schema.Write(message, value));
}

/// <summary>A text key and a value: fields 1 and 2 of a message of their own.</summary>
internal sealed class PairForm<T>(ValueForm<T> form) : ValueForm<KeyValuePair<string, T>>
{
    public override KeyValuePair<string, T> Read(ref WireReader reader)
    {
        var outerEnd = reader.Enter();
        string? key = null;
        T? value = default;
        while (reader.NextField() is var number and not 0)
        {
            if (number == 1) key = reader.ReadString();
            else if (number == 2) value = form.Read(ref reader);
            else reader.Skip();
        }

        reader.Leave(outerEnd);
        return new(key!, value!);
    }

    public override void Write(WireWriter writer, int number, KeyValuePair<string, T> value) => writer.WriteMessage(number, message =>
    {
        message.WriteString(1, value.Key);
        form.Write(message, 2, value.Value);
    });
}

using System.Collections;
using System.Globalization;
using MarzelMatch.Data;

/// <summary>
/// Reads and writes one field of a loaded record by its path, numbers joined by "~": kind, field, then an index where the
/// field is a list, and so on. So experiments change the game's data. A value that doesn't fit throws, and changes nothing.
/// </summary>
public static class JXProtoSerializer2Overrides
{
    private const char Separator = '~';

    /// <param name="path">Begins with the record's kind: "105~4" is the fourth field of a sound.</param>
    public static void OverrideValue(ProtoData record, string path, object? value)
    {
        if (Find(record, path) is { } place) place.Write(value);
    }

    /// <summary>The field's value in its own type; null for a field that no experiment may change.</summary>
    public static object? GetValue(ProtoData record, string path) => Find(record, path)?.Read();

    /// <summary>The first number of a path.</summary>
    public static int SplitField(string path, out string rest) =>
        int.Parse(SplitFieldString(path, out rest), NumberStyles.Integer, CultureInfo.InvariantCulture);

    public static string SplitFieldString(string path, out string rest)
    {
        var end = path.IndexOf(Separator);
        rest = end < 0 ? "" : path[(end + 1)..];
        return end < 0 ? path : path[..end];
    }

    private static Place? Find(ProtoData record, string path)
    {
        if (!RecordSchema.Kinds.TryGetValue(SplitField(path, out var rest), out var kind)) return null;
        return FindIn(Cast(record, kind), kind, rest);
    }

    private static Place? FindIn(object record, Type kind, string path)
    {
        var schema = RecordSchema.Of(kind);
        if (schema.IsFixed) return null;
        var number = SplitField(path, out var rest);
        if (schema.Field(number) is not { } field)
        {
            // The number of a derived kind leads on to its own fields in the same record.
            return RecordSchema.Kinds.TryGetValue(number, out var derived) && RecordSchema.Parent(derived) == kind
                ? FindIn(Cast(record, derived), derived, rest)
                : null;
        }

        var type = field.ElementType;
        if (type == typeof(byte[])) return new Place(() => field.Get(record), typeof(byte), SplitField(rest, out _));
        if (!field.IsList) return IsRecord(type) ? null : new Place(() => field.Get(record), value => field.Set(record, value), type);
        if (IsRecord(type) && RecordSchema.Of(type).IsFixed) return null;
        var index = SplitField(rest, out var inner);
        var list = (IList)field.Get(record)!;
        if (type == typeof(KeyValuePair<string, int>)) return PairPlace(list, index, inner == "0");
        return IsRecord(type) ? FindIn(list[index]!, type, inner) : new Place(() => list, type, index);
    }

    private static Place PairPlace(IList list, int index, bool isKey)
    {
        var pair = (KeyValuePair<string, int>)list[index]!;
        return isKey ? new Place(() => pair.Key, key => list[index] = new KeyValuePair<string, int>((string)key!, pair.Value), typeof(object))
            : new Place(() => pair.Value, value => list[index] = new KeyValuePair<string, int>(pair.Key, (int)value!), typeof(int));
    }

    private static object Cast(object record, Type kind) =>
        kind.IsInstanceOfType(record) ? record : throw new InvalidCastException($"A {record.GetType().Name} is no {kind.Name}");

    private static bool IsRecord(Type type) => type.IsClass && type != typeof(string);

    /// <summary>Where a path ends: something that can be read, and written in one type.</summary>
    private sealed class Place(Func<object?> read, Action<object?> write, Type type)
    {
        /// <summary>One element of a list.</summary>
        public Place(Func<object?> list, Type type, int index) : this(() => ((IList)list()!)[index], value => ((IList)list()!)[index] = value, type) { }

        public object? Read() => read();

        public void Write(object? value) => write(Convert(value));

        private object? Convert(object? value)
        {
            if (type == typeof(object)) return value;
            if (type.IsEnum)
            {
                if (value is null) throw new NullReferenceException($"Nothing for a {type.Name}");
                return value is int || value.GetType() == type ? Enum.ToObject(type, value) : throw new InvalidCastException($"\"{value}\" is no {type.Name}");
            }

            if (type == typeof(string)) return ExpressionValue.ToText(value);
            if (type == typeof(float)) return ExpressionValue.ToSingle(value);
            if (type == typeof(int)) return ExpressionValue.ToInt32(value);
            return System.Convert.ChangeType(value ?? 0, type, CultureInfo.InvariantCulture);
        }
    }
}

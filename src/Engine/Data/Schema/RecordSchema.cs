using System.Collections.Concurrent;
using System.Reflection;
using Orvane.Core.OstelUtil;

namespace MarzelMatch.Data;

/// <summary>
/// What one record class looks like in a data file, taken from the marks on its members: the one description by which
/// records are read, written, authored and overridden.
/// </summary>
public sealed class RecordSchema
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;

    // Data are read on another thread, too, while the window comes.
    private static ConcurrentDictionary<Type, RecordSchema> _schemas = new();
    private static Dictionary<int, Type>? _kinds;
    private static ConcurrentDictionary<int, RecordSchema> _topKinds = new();

    private readonly RecordField?[] _byNumber;
    private readonly Dictionary<int, Type> _replacements = [];

    private RecordSchema(Type type)
    {
        Type = type;
        var classes = new List<Type>();
        for (var t = type; t != typeof(object) && t != typeof(ProtoData); t = t!.BaseType) classes.Insert(0, t!);
        Fields = [.. classes.SelectMany(c => c.GetProperties(Members)).Where(p => p.IsDefined(typeof(FieldAttribute))).Select(RecordField.Of)];
        _byNumber = new RecordField?[Fields.Count == 0 ? 0 : Fields.Max(f => f.Number) + 1];
        foreach (var field in Fields) _byNumber[field.Number] = field;
        if (Mark is not { } mark) return;
        // Its own number, or that of a kind derived from it, brings a whole record in place of the one being read.
        _replacements.Add(mark.Tag, type);
        foreach (var (tag, kind) in Kinds)
            if (Parent(kind) == type) _replacements.Add(tag, kind);
    }

    public Type Type { get; }

    /// <summary>With those of its base classes.</summary>
    public IReadOnlyList<RecordField> Fields { get; }

    /// <summary>No experiment changes it.</summary>
    public bool IsFixed => Type.IsDefined(typeof(ProtoSkipOverrideCodeGenAttribute), false);

    public ProtoDerivedFromDataAttribute? Mark => Type.GetCustomAttribute<ProtoDerivedFromDataAttribute>(false);

    /// <summary>Every kind of record by its number.</summary>
    public static IReadOnlyDictionary<int, Type> Kinds => _kinds ??= TypeScanner.FindInheritedTypes([typeof(ProtoData).Assembly], typeof(ProtoData))
        .Where(t => t.IsDefined(typeof(ProtoDerivedFromDataAttribute), false))
        .ToDictionary(t => t.GetCustomAttribute<ProtoDerivedFromDataAttribute>(false)!.Tag);

    public static RecordSchema Of(Type type) => _schemas.GetOrAdd(type, static kind => new RecordSchema(kind));

    /// <summary>The kind that stands under that number in every record's message; null when there is none.</summary>
    internal static RecordSchema? OfTopKind(int number)
    {
        if (_topKinds.TryGetValue(number, out var schema)) return schema;
        if (!Kinds.TryGetValue(number, out var kind) || Parent(kind) != typeof(ProtoData)) return null;
        return _topKinds[number] = Of(kind);
    }

    /// <summary>Whose message holds that of the kind. A class between them may share members, and has no message of its own.</summary>
    internal static Type? Parent(Type kind) => kind.GetCustomAttribute<ProtoDerivedFromDataAttribute>(false)?.BaseType;

    public RecordField? Field(int number) => (uint)number < (uint)_byNumber.Length ? _byNumber[number] : null;

    public object Create() => Activator.CreateInstance(Type)!;

    /// <summary>Reads a record up to the end of the message that the reader stands in.</summary>
    internal object Read(ref WireReader reader)
    {
        var record = Create();
        while (reader.NextField() is var number and not 0)
        {
            if (Field(number) is { } field) field.Read(ref reader, record);
            else if (_replacements.TryGetValue(number, out var kind)) record = Of(kind).ReadNested(ref reader);
            else reader.Skip();
        }

        return record;
    }

    internal object ReadNested(ref WireReader reader)
    {
        var outerEnd = reader.Enter();
        var record = Read(ref reader);
        reader.Leave(outerEnd);
        return record;
    }

    /// <summary>Leaves out only what is nothing here and in a new record.</summary>
    internal void Write(WireWriter writer, object record)
    {
        foreach (var field in Fields) field.Write(writer, record);
    }
}

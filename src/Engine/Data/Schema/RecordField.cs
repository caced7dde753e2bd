using System.Reflection;

namespace MarzelMatch.Data;

/// <summary>One member of a record and its place in the data files.</summary>
public abstract class RecordField(PropertyInfo member, int number)
{
    public PropertyInfo Member { get; } = member;
    public int Number { get; } = number;
    public string Name => Member.Name;

    /// <summary>The type of its value, or of each element of its list.</summary>
    public abstract Type ElementType { get; }

    public abstract bool IsList { get; }

    public abstract object? Get(object record);
    public abstract void Set(object record, object? value);

    internal abstract void Read(ref WireReader reader, object record);
    internal abstract void Write(WireWriter writer, object record);

    internal static RecordField Of(PropertyInfo member)
    {
        var type = member.PropertyType;
        var number = member.GetCustomAttribute<FieldAttribute>()!.Number;
        if (type == typeof(Dictionary<string, string>)) return Make(nameof(Map), member, number);
        if (type.IsArray && type != typeof(byte[])) return Make(nameof(List), member, number, type.GetElementType()!);
        return Make(nameof(Single), member, number, type);
    }

    /// <summary>By a method for each shape: the runtime would write code of its own for each constructor that is called by its type.</summary>
    private static RecordField Make(string shape, PropertyInfo member, int number, params Type[] valueType)
    {
        var maker = typeof(RecordField).GetMethod(shape, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod([member.DeclaringType!, .. valueType]);
        return maker.CreateDelegate<Func<PropertyInfo, int, object?, RecordField>>()(member, number, valueType is [var type] ? FormOf(type) : null);
    }

    private static RecordField Single<TRecord, T>(PropertyInfo member, int number, object? form) where TRecord : class =>
        new SingleField<TRecord, T>(member, number, (ValueForm<T>)form!);

    private static RecordField List<TRecord, T>(PropertyInfo member, int number, object? form) where TRecord : class =>
        new ListField<TRecord, T>(member, number, (ValueForm<T>)form!);

    private static RecordField Map<TRecord>(PropertyInfo member, int number, object? form) where TRecord : class => new MapField<TRecord>(member, number);

    private static object FormOf(Type type)
    {
        if (type == typeof(string)) return new TextForm();
        if (type == typeof(int)) return new Int32Form();
        if (type == typeof(bool)) return new FlagForm();
        if (type == typeof(float)) return new FloatForm();
        if (type == typeof(long)) return new Int64Form();
        if (type == typeof(byte[])) return new BytesForm();
        if (type.IsEnum) return Activator.CreateInstance(typeof(EnumForm<>).MakeGenericType(type))!;
        if (!type.IsGenericType) return Activator.CreateInstance(typeof(RecordForm<>).MakeGenericType(type))!;
        var value = type.GetGenericArguments()[1];
        return Activator.CreateInstance(typeof(PairForm<>).MakeGenericType(value), FormOf(value))!;
    }
}

internal abstract class RecordField<TRecord, T>(PropertyInfo member, int number) : RecordField(member, number) where TRecord : class
{
    protected readonly Func<TRecord, T?> GetValue = member.GetMethod!.CreateDelegate<Func<TRecord, T?>>();
    protected readonly Action<TRecord, T?> SetValue = member.SetMethod!.CreateDelegate<Action<TRecord, T?>>();

    public override object? Get(object record) => GetValue((TRecord)record);
    public override void Set(object record, object? value) => SetValue((TRecord)record, (T?)value);
}

internal sealed class SingleField<TRecord, T>(PropertyInfo member, int number, ValueForm<T> form)
    : RecordField<TRecord, T>(member, number) where TRecord : class
{
    public override Type ElementType => typeof(T);
    public override bool IsList => false;

    internal override void Read(ref WireReader reader, object record) => SetValue((TRecord)record, form.Read(ref reader));

    internal override void Write(WireWriter writer, object record)
    {
        if (GetValue((TRecord)record) is { } value && !(IsNothing(value) && BeginsAsNothing(record))) form.Write(writer, Number, value);
    }

    private static bool IsNothing(T? value) => EqualityComparer<T>.Default.Equals(value, default);

    /// <summary>Not so for a member that is "true" until somebody says otherwise: its "false" must be written down.</summary>
    private bool BeginsAsNothing(object record) => IsNothing(GetValue((TRecord)RecordSchema.Of(record.GetType()).Create()));
}

/// <summary>The elements stand side by side, each with its own header. A second run replaces the first.</summary>
internal sealed class ListField<TRecord, T>(PropertyInfo member, int number, ValueForm<T> form)
    : RecordField<TRecord, T[]>(member, number) where TRecord : class
{
    public override Type ElementType => typeof(T);
    public override bool IsList => true;

    internal override void Read(ref WireReader reader, object record)
    {
        var values = new T[reader.CountRun(Number)];
        for (var i = 0; i < values.Length; i++)
        {
            if (i > 0) reader.NextField();
            values[i] = form.Read(ref reader);
        }

        SetValue((TRecord)record, values);
    }

    internal override void Write(WireWriter writer, object record)
    {
        foreach (var value in GetValue((TRecord)record) ?? [])
            if (value is not null) form.Write(writer, Number, value);
    }
}

/// <summary>Texts under text keys. A key that comes twice spoils the file.</summary>
internal sealed class MapField<TRecord>(PropertyInfo member, int number)
    : RecordField<TRecord, Dictionary<string, string>>(member, number) where TRecord : class
{
    private readonly PairForm<string> _form = new(new TextForm());

    public override Type ElementType => typeof(KeyValuePair<string, string>);
    public override bool IsList => true;

    internal override void Read(ref WireReader reader, object record)
    {
        var values = new Dictionary<string, string>();
        do
        {
            var (key, value) = _form.Read(ref reader);
            if (key == null || !values.TryAdd(key, value)) throw new WireException($"{Member.DeclaringType!.Name}.{Name} has the key \"{key}\" twice or none");
        }
        while (reader.Continues(Number));
        SetValue((TRecord)record, values);
    }

    internal override void Write(WireWriter writer, object record)
    {
        foreach (var pair in GetValue((TRecord)record) ?? []) _form.Write(writer, Number, pair);
    }
}

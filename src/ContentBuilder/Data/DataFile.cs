/*
 * Turns the outline of one authored file into records, and gathers beside them each value that
 * carries a validator mark. Read hands every heading to ReadHeading, which makes one record from
 * its fields or one from each row of a table. Values go through Value to be parsed and through Set
 * or AppendPair into the record, and Remember notes their marks in Marked. Nothing is checked
 * against other records here. Mistakes in the notation go into the list of problems that the
 * caller passes in, and reading goes on, so one run can show many of them.
 */
using System.Reflection;
using MarzelMatch.Data;

namespace ContentBuilder.Data;

/// <summary>Reads one authored file of records. content/data/README.md shows the notation.</summary>
internal sealed class DataFile
{
    /// <summary>
    /// The kinds by the name used in headings, with case mattering. Two kinds that come to the same
    /// name would make ToDictionary throw.
    /// </summary>
    private static readonly Dictionary<string, Type> Kinds =
        RecordSchema.Kinds.Values.ToDictionary(NameOf);

    /// <summary>
    /// This list belongs to the caller, who can pass the same one for several files.
    /// </summary>
    private readonly List<ContentException> _problems;

    private DataFile(string path, List<ContentException> problems)
    {
        Path = path;
        _problems = problems;
    }

    /// <summary>
    /// Within this class Path means this property, so the class for paths has to be written
    /// System.IO.Path.
    /// </summary>
    public string Path { get; }

    /// <summary>As a kind is called in the files.</summary>
    public static string NameOf(Type kind) => kind.Name.StartsWith("Proto", StringComparison.Ordinal) ? kind.Name["Proto".Length..] : kind.Name;

    /// <summary>The records in order, each with its line.</summary>
    public List<(ProtoData Record, Outline Line)> Records { get; } = [];

    /// <summary>Every value whose field says what it must be.</summary>
    public List<(object Value, DataValidatorAttribute Mark, Outline Line)> Marked { get; } = [];

    public static DataFile Read(string path, List<ContentException> problems)
    {
        var file = new DataFile(path, problems);
        foreach (var line in Outline.Read(file, File.ReadLines(path))) file.ReadHeading(line);
        return file;
    }

    public void Report(int line, string problem) => _problems.Add(new ContentException($"{Path}({line})", problem));

    /// <summary>"Sound ButtonClick" and its fields below, or "Setting: stringValue" and a record in each line.</summary>
    private void ReadHeading(Outline line)
    {
        // The table form is tried first, since it brings its own name. When the kind is unknown
        // the lines below are left unread, which keeps it to one report.
        var words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var isTable = line.TrySplitTable(out var name, out var columns);
        if (!isTable) name = words[0];
        if (!Kinds.TryGetValue(name, out var kind)) line.Report($"there is no kind of record \"{name}\"; the kinds are {Names(Kinds.Keys)}");
        else if (isTable) ReadTable(line, kind, columns);
        else if (words.Length != 2) line.Report($"write {name} and an id without spaces");
        else
        {
            var record = Add(kind, words[1], line);
            ReadFields(record, line.Children);
            // This has to come after the fields are read, because the derived values are worked
            // out from them.
            RememberDerived(record, line);
        }
    }

    private void ReadTable(Outline heading, Type kind, string[] columns)
    {
        foreach (var row in heading.Children)
        {
            // An id with a blank needs quotes: "big win" in quotes becomes the id big win. A row
            // that fails here makes no record.
            if (!row.TrySplit(out var id, out var values) || (id.Contains(' ') && id is not ['"', .., '"']))
                row.Report("write id = " + string.Join(" | ", columns));
            else
            {
                var record = Add(kind, id.Trim('"'), row);
                ReadRow(record, row, columns, values);
                RememberDerived(record, row);
            }
        }
    }

    /// <summary>
    /// The record is listed before its fields are read, so it stays in Records even if some of them
    /// turn out wrong.
    /// </summary>
    private ProtoData Add(Type kind, string id, Outline line)
    {
        TellIfUseless(kind, NameOf(kind), line);
        var record = (ProtoData)RecordSchema.Of(kind).Create();
        record.id = id;
        Records.Add((record, line));
        return record;
    }

    private void ReadRow(object record, Outline row, string[] columns, string text)
    {
        // A single column takes the rest of the line, whatever stands there.
        var values = columns.Length == 1 ? [text] : text.Split('|', StringSplitOptions.TrimEntries);
        // A wrong count is reported, but what can be paired is still set: with three columns and
        // "1 | 2" the first two get their values.
        if (values.Length != columns.Length) row.Report($"{columns.Length} values are due ({string.Join(" | ", columns)}), not {values.Length}");
        // An empty cell leaves the field as Create made it, and its column name isn't looked up
        // for that row.
        for (var i = 0; i < Math.Min(values.Length, columns.Length); i++)
            if (values[i] != "" && FieldOf(record, row, columns[i]) is { } field) Set(record, row, field, values[i]);
    }

    /// <summary>
    /// A line has one of three forms, tried in this order: name = value, a table of elements, or a
    /// name alone with a block below. Nested records come back here through ReadBlock.
    /// </summary>
    private void ReadFields(object record, List<Outline> lines)
    {
        // Only the form name = value is watched for repeats. A name alone may come again, as each
        // block adds one more element.
        var seen = new HashSet<string>();
        foreach (var line in lines)
        {
            if (line.TrySplit(out var name, out var value))
            {
                if (FieldOf(record, line, name) is not { } field) continue;
                // A repeat is still carried out after the report: a single value is overwritten, a
                // list grows.
                if (!seen.Add(name)) line.Report($"{name} stands here twice");
                if (line.Children.Count > 0) line.Children[0].Report($"nothing can stand below \"{name} = ...\"");
                Set(record, line, field, value);
            }
            else if (line.TrySplitTable(out name, out var columns))
            {
                if (ListOf(record, line, name) is not { } field) continue;
                foreach (var row in line.Children)
                {
                    var element = RecordSchema.Of(field.ElementType).Create();
                    ReadRow(element, row, columns, row.Text);
                    Append(record, field, element);
                }
            }
            else if (FieldOf(record, line, line.Text) is { } field) ReadBlock(record, line, field);
        }
    }

    /// <summary>The field's name alone: below it one more record of its list, or its pairs.</summary>
    private void ReadBlock(object record, Outline line, RecordField field)
    {
        // A generic element type means pairs, and its second type argument says how the value is
        // parsed, such as int for KeyValuePair<string, int>.
        if (field.ElementType.IsGenericType)
        {
            foreach (var pair in line.Children)
            {
                if (!pair.TrySplit(out var key, out var text)) pair.Report("write key = value");
                else if (Value(pair, field.ElementType.GetGenericArguments()[1], text) is { } value) AppendPair(record, pair, field, key, value);
            }
        }
        else if (ListOf(record, line, field.Name) != null)
        {
            var element = RecordSchema.Of(field.ElementType).Create();
            ReadFields(element, line.Children);
            Append(record, field, element);
        }
    }

    private void AppendPair(object record, Outline line, RecordField field, string key, object value)
    {
        // The marks of the field apply to the key, not to the amount: of "gold 5" only "gold" is
        // remembered.
        Remember(line, field.Member, key);
        if (field.Member.PropertyType.IsArray)
        {
            Append(record, field, Activator.CreateInstance(field.ElementType, key, value)!);
            return;
        }

        var map = (Dictionary<string, string>?)field.Get(record) ?? [];
        // In a map the first value of a key stays and a repeat is reported. An array of pairs,
        // handled above, takes the same key again.
        if (!map.TryAdd(key, (string)value)) line.Report($"\"{key}\" stands here twice");
        field.Set(record, map);
    }

    private void Set(object record, Outline line, RecordField field, string text)
    {
        if (!field.IsList)
        {
            // Value has reported the mistake already; the field keeps what it had.
            if (Value(line, field.ElementType, text) is not { } value) return;
            field.Set(record, value);
            Remember(line, field.Member, value);
            return;
        }

        var isOfPairs = field.ElementType == typeof(KeyValuePair<string, int>);
        // Texts, primitive values and pairs can share one line with commas between them. Other
        // elements have to be written below the name.
        if (!isOfPairs && field.ElementType != typeof(string) && !field.ElementType.IsPrimitive)
        {
            line.Report($"{field.Name} holds a list: write {field.Name} alone, and what belongs to it below");
            return;
        }

        foreach (var piece in text.Split(',', StringSplitOptions.TrimEntries))
        {
            if (!isOfPairs)
            {
                // A bad piece is left out and the rest stay: "1, x, 3" in a list of whole numbers
                // gives 1 and 3, and one report.
                if (Value(line, field.ElementType, piece) is not { } value) continue;
                Append(record, field, value);
                Remember(line, field.Member, value);
                continue;
            }

            var words = piece.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length != 2) line.Report($"\"{piece}\" is no pair: write a name and an amount, such as gold 5");
            else if (Value(line, typeof(int), words[1]) is { } amount) AppendPair(record, line, field, words[0], amount);
        }
    }

    /// <summary>
    /// Null means that the mistake is reported, so callers only skip the value. File names are
    /// taken from the folder of this file. Only FormatException becomes a report; others go on to
    /// the caller.
    /// </summary>
    private object? Value(Outline line, Type type, string text)
    {
        try
        {
            return FieldText.Parse(type, text, System.IO.Path.GetDirectoryName(Path)!);
        }
        catch (FormatException mistake)
        {
            line.Report(mistake.Message);
            return null;
        }
    }

    /// <summary>The record as a whole can be marked, too, and what it makes of its fields.</summary>
    private void RememberDerived(ProtoData record, Outline line)
    {
        Remember(line, record.GetType(), record);
        // Properties with a FieldAttribute are left out, because their marks are remembered as
        // they are set.
        foreach (var member in record.GetType().GetProperties().Where(member => !member.IsDefined(typeof(FieldAttribute), true)))
        {
            if (!member.IsDefined(typeof(DataValidatorAttribute), true) || member.GetValue(record) is not { } value) continue;
            // An array of objects is remembered element by element. An int[] is no object[], so it
            // is remembered as one value.
            foreach (var single in value as object[] ?? [value]) Remember(line, member, single);
        }
    }

    /// <summary>
    /// A value with two marks gives two entries, one for each.
    /// </summary>
    private void Remember(Outline line, MemberInfo member, object value)
    {
        foreach (DataValidatorAttribute mark in member.GetCustomAttributes(typeof(DataValidatorAttribute), true)) Marked.Add((value, mark, line));
    }

    /// <summary>
    /// Null means that the unknown name is reported already. A field without effect is reported
    /// too, but still returned and set.
    /// </summary>
    private static RecordField? FieldOf(object record, Outline line, string name)
    {
        var schema = RecordSchema.Of(record.GetType());
        var field = schema.Fields.FirstOrDefault(field => field.Name == name);
        if (field == null) line.Report($"{schema.Type.Name} has no field \"{name}\"; it has {Names(schema.Fields.Select(f => f.Name))}");
        else TellIfUseless(field.Member, name, line);
        return field;
    }

    /// <summary>Whoever writes it would wait for something that never comes.</summary>
    private static void TellIfUseless(MemberInfo member, string name, Outline line)
    {
        if (member.GetCustomAttribute<NoEffect>() is { } mark) line.Report($"\"{name}\" has no effect: {mark.Why}");
    }

    private static RecordField? ListOf(object record, Outline line, string name)
    {
        var field = FieldOf(record, line, name);
        // A null from FieldOf passes through without a second report. Pairs are structs and fail
        // the test for a class; ReadBlock deals with them before it asks here.
        if (field == null || field.IsList && field.ElementType.IsClass && field.ElementType != typeof(string)) return field;
        line.Report($"{name} is one value: write {name} = ...");
        return null;
    }

    /// <summary>
    /// An array can't grow, so each element makes a copy that is longer by one, in the order of the
    /// file. The element must fit ElementType, or SetValue throws.
    /// </summary>
    private static void Append(object record, RecordField field, object element)
    {
        var list = (Array?)field.Get(record) ?? Array.CreateInstance(field.ElementType, 0);
        var longer = Array.CreateInstance(field.ElementType, list.Length + 1);
        list.CopyTo(longer, 0);
        longer.SetValue(element, list.Length);
        field.Set(record, longer);
    }

    private static string Names(IEnumerable<string> names) => string.Join(", ", names.Order(StringComparer.OrdinalIgnoreCase));
}

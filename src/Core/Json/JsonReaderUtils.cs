namespace Orvane.Core.JsonUtil;

/// <summary>Whole arrays and objects for a <see cref="JsonReader"/>, each item by a reader of its own.</summary>
public static class JsonReaderUtils
{
    /// <summary>The items of an array; null for a JSON null.</summary>
    public static List<T>? ParseList<T>(JsonReader reader, Func<JsonReader, T> item)
    {
        if (!reader.ReadArrayStart()) return null;
        reader.Enter();
        var list = new List<T>();
        for (var isThere = reader.ReadArrayInitial(); isThere; isThere = reader.ReadArrayNext()) list.Add(item(reader));
        reader.Leave();
        return list;
    }

    /// <summary>The members of an object, the later one of a repeated key; null for a JSON null.</summary>
    public static Dictionary<string, T>? ParseDictionary<T>(JsonReader reader, Func<JsonReader, T> value)
    {
        if (!reader.ReadObjectStart()) return null;
        reader.Enter();
        var map = new Dictionary<string, T>();
        while (reader.ReadKey() is { } key) map[key] = value(reader);
        reader.Leave();
        return map;
    }
}

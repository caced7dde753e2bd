namespace Orvane.Glenmark.DLC;

/// <summary>What stands under a key of a JSON object, as the type that is wanted.</summary>
public static class DictionaryUtil
{
    /// <summary>A value of another type counts as none.</summary>
    public static T? GetType<T>(JsonMap dict, string key) where T : class => dict.GetValueOrDefault(key) as T;

    /// <summary>A value that can't be converted is an error.</summary>
    public static T? GetNullableType<T>(JsonMap dict, string key) where T : struct =>
        dict.GetValueOrDefault(key) == null ? null : CollectionsUtil.GetObjectOrThrow<T>(dict, key);

    /// <summary>A member by its name or number; any other text is an error.</summary>
    public static T? GetEnum<T>(JsonMap dict, string key, bool ignoreCase) where T : struct, Enum
    {
        if (dict.GetValueOrDefault(key) is not { } value) return null;
        if (value is string text && Enum.TryParse<T>(text, ignoreCase, out var member) && Enum.IsDefined(member)) return member;
        throw new InvalidDataException($"'{value}' is no {typeof(T).Name}.");
    }

    /// <summary>Null, not an empty list, when there is none.</summary>
    public static List<TResult>? MapList<T, TResult>(JsonMap dict, string key, Func<T?, TResult> mappingFunc) where T : class
    {
        if (dict.GetValueOrDefault(key) is not { } value) return null;
        if (value is not JsonList list) throw new InvalidDataException($"'{key}' is no list.");
        return list.ConvertAll(item => item is null or T ? mappingFunc(item as T) : throw new InvalidDataException($"'{key}' holds a {item.GetType().Name}."));
    }
}

/*
 * Parses the text of one value into the type of its field, and throws a FormatException with a
 * message for the writer when it doesn't fit. Parse goes through the types one by one; expressions
 * are handed to InfixExpression, and byte arrays are filled from a file that the text names.
 * Numbers are read the same way whatever the machine's language.
 */
using System.Globalization;

namespace ContentBuilder.Data;

/// <summary>What an authored value means in a field of a type.</summary>
internal static class FieldText
{
    /// <exception cref="FormatException">Says what is due instead.</exception>
    public static object Parse(Type type, string text, string folder)
    {
        if (type == typeof(string)) return Text(text);
        if (type == typeof(bool)) return text is "true" or "false" ? text == "true" : throw new FormatException($"\"{text}\" is neither true nor false");
        // Only a sign may stand before the digits: "-5" is taken, "1,000" and "5.0" are not.
        if (type == typeof(int))
            return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : throw NotA("whole number", text);
        if (type == typeof(long))
            return long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var large) ? large : throw NotA("whole number", text);
        // TryParse takes "NaN" and "Infinity" as well, so IsFinite has to turn them away.
        if (type == typeof(float))
            return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var fraction) && float.IsFinite(fraction)
                ? fraction
                : throw NotA("number", text);
        if (type == typeof(ProtoExpression)) return new ProtoExpression { rpnStream = InfixExpression.Compile(text) };
        if (type == typeof(byte[])) return Compressed(Path.Combine(folder, text));
        if (!type.IsEnum) throw new FormatException($"nothing can be written for a {type.Name}");
        // The names are compared first because Enum.Parse would also accept a number such as "3".
        return Enum.GetNames(type).Contains(text)
            ? Enum.Parse(type, text)
            : throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames(type))}");
    }

    /// <summary>Quotes keep blanks at the ends, and an empty text.</summary>
    private static string Text(string text) => text is ['"', .., '"'] ? text[1..^1] : text;

    private static byte[] Compressed(string path)
    {
        if (!File.Exists(path)) throw new FormatException($"there is no file {path}");
        var text = File.ReadAllText(path);
        // JSON is parsed and written anew before it is compressed, so a file that can't be parsed
        // is reported here.
        if (Path.GetExtension(path) == ".json")
            text = Json.Deserialize(text) is { } tree ? Json.Serialize(tree)! : throw new FormatException($"{path} is no JSON");
        return DevLoadingManager.Compress(text);
    }

    private static FormatException NotA(string what, string text) => new($"\"{text}\" is no {what}");
}

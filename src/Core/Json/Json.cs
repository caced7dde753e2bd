namespace Orvane.Core.JsonUtil;

/// <summary>
/// JSON text to plain values and back: an object is a <c>JsonMap</c> in the order of its members, an array a
/// <c>JsonList</c>; beside them stand string, long, double, bool and null. A double without a fraction is written
/// without a point, so it comes back as a long: read numbers through the getters of <c>OrvaneUtil</c> and
/// <c>CollectionsUtil</c>, which take any width.
/// </summary>
public static class Json
{
    /// <summary>Hears of every text that could not be read and every value that could not be written.</summary>
    public static Action<string, Exception>? FailureReport { get; set; }

    /// <summary>The text's value; null for text that is missing, empty or malformed.</summary>
    public static object? Deserialize(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            return JsonParser.Parse(text);
        }
        catch (ParseException error)
        {
            FailureReport?.Invoke("JSON text could not be read", error);
            return null;
        }
    }

    /// <summary>
    /// Compact text: maps as objects in their own order, other sequences as arrays, and what JSON has no notation for as
    /// the string of its text form. Null when the value can't be written.
    /// </summary>
    public static string? Serialize(object? value) => Write(value, isIndented: false);

    /// <summary>The same, a line for each member.</summary>
    public static string? SerializeHumanReadable(object? value) => Write(value, isIndented: true);

    /// <summary>The compact text as UTF-8, without a second copy of the whole on the way. False when the value can't be written.</summary>
    public static bool Write(object? value, Stream target) => Write(value, new JsonWriter(isIndented: false, target), static writer =>
    {
        writer.Flush();
        return true;
    });

    private static string? Write(object? value, bool isIndented) => Write(value, new JsonWriter(isIndented), static writer => writer.ToString());

    private static T? Write<T>(object? value, JsonWriter writer, Func<JsonWriter, T> end)
    {
        try
        {
            writer.WriteValue(value);
            return end(writer);
        }
        catch (Exception error)
        {
            FailureReport?.Invoke("A value could not be written as JSON", error);
            return default;
        }
        finally
        {
            writer.Release();
        }
    }
}

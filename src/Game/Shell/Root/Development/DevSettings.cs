using System.Globalization;

/// <summary>A developer's settings, each a text. Their names are found in capitals, too.</summary>
public sealed class DevSettings
{
    private readonly Dictionary<string, string> _values = new(StringComparer.OrdinalIgnoreCase);

    public IReadOnlyDictionary<string, string> Dictionary => _values;

    public void Set(string key, string value) => _values[key] = value;

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, bool value) => Set(key, value.ToString());

    public void Clear() => _values.Clear();

    public string Get(string key, string defaultValue) => _values.GetValueOrDefault(key, defaultValue);

    public int GetInt(string key, int defaultValue) =>
        int.TryParse(_values.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public bool GetBool(string key, bool defaultValue) => bool.TryParse(_values.GetValueOrDefault(key), out var value) ? value : defaultValue;

    /// <summary>In one line: ShowPreview=true;LogMoves=true.</summary>
    public static string SerializeDictionary(IReadOnlyDictionary<string, string> dictionary) =>
        string.Join(';', dictionary.Select(static pair => $"{pair.Key}={pair.Value}"));

    /// <summary>Adds what such a line says. What isn't a name and a value is passed over.</summary>
    public static void DeSerializeDictionary(Dictionary<string, string> dictionary, string data)
    {
        foreach (var part in data.Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (part.Split('=') is [var key, var value]) dictionary[key.Trim()] = value.Trim();
    }
}

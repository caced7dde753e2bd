namespace Orvane.Qkit.QLocalization;

/// <summary>Picks the serializer of a string package by the extension of its file.</summary>
public static class SerializerFactory
{
    private static Dictionary<string, Func<IStringPackageSerializer>> _serializers = new()
    {
        ["json"] = () => new StringJSONSerializer(),
    };

    public static string? GetFormat(string? url)
    {
        var dot = url?.LastIndexOf('.') ?? -1;
        return dot < 0 ? null : url![(dot + 1)..].ToLowerInvariant();
    }

    public static bool HasSerializer(string? url) => GetFormat(url) is { } format && _serializers.ContainsKey(format);

    /// <summary>Without a name, the JSON serializer; for an unknown extension, none.</summary>
    public static IStringPackageSerializer? NewSerializer(string? url)
    {
        if (string.IsNullOrEmpty(url)) url = ".json";
        return HasSerializer(url) ? _serializers[GetFormat(url)!]() : null;
    }
}

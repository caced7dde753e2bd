using System.Globalization;
using System.IO.Compression;
using System.Text;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>What somebody asks of the publisher, whichever way it came.</summary>
public sealed class PublisherRequest
{
    private const int LargestBody = 16 << 20;

    private JsonMap? _json;

    /// <param name="target">Path and query as they stand in an address, without the host.</param>
    public PublisherRequest(string method, string target, IEnumerable<KeyValuePair<string, string>>? headers = null, byte[]? body = null, string address = "")
    {
        Method = method.ToUpperInvariant();
        var question = target.IndexOf('?');
        Path = (question < 0 ? target : target[..question]).Trim('/').Split('/').Select(Uri.UnescapeDataString).ToArray();
        Query = question < 0 ? [] : ReadQuery(target[(question + 1)..]);
        foreach (var (name, value) in headers ?? []) Headers[name] = value;
        Body = body ?? [];
        Address = address;
    }

    public string Method { get; }
    public string[] Path { get; }
    public Dictionary<string, string> Query { get; }
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>As sent, perhaps compressed.</summary>
    public byte[] Body { get; }

    /// <summary>Where it comes from; empty for the game that holds this publisher.</summary>
    public string Address { get; }

    /// <summary>The body as an object; an empty one when it is none.</summary>
    public JsonMap Json => _json ??= Orvane.Core.JsonUtil.Json.Deserialize(Text) as JsonMap ?? [];

    /// <summary>In whose name the publisher itself asks; 0 for nobody's.</summary>
    internal long NamedPlayer => long.TryParse(Json.GetValueOrDefault("qid") as string, NumberStyles.None, CultureInfo.InvariantCulture, out var player) ? player : 0;

    /// <summary>The body as text.</summary>
    public string Text => Encoding.UTF8.GetString(Headers.GetValueOrDefault("Content-Encoding") == "gzip" ? Inflate(Body) : Body);

    /// <summary>The names and values of a query, or of a form.</summary>
    public static Dictionary<string, string> ReadQuery(string text)
    {
        var values = new Dictionary<string, string>();
        foreach (var pair in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = pair.Replace('+', ' ').Split('=', 2);
            values[Uri.UnescapeDataString(parts[0])] = parts.Length > 1 ? Uri.UnescapeDataString(parts[1]) : "";
        }
        return values;
    }

    private static byte[] Inflate(byte[] packed)
    {
        using var source = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        var target = new MemoryStream();
        var buffer = new byte[16384];
        for (int read; (read = source.Read(buffer)) > 0;)
        {
            if (target.Length + read > LargestBody) throw new InvalidDataException("A request unpacks to more than the publisher reads.");
            target.Write(buffer, 0, read);
        }
        return target.ToArray();
    }
}

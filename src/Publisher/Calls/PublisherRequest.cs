using System.Globalization;
using System.IO.Compression;
using System.Net;
using System.Text;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>What somebody asks of the publisher, whichever way it came.</summary>
public sealed class PublisherRequest
{
    /// <summary>What one request may hold, packed and unpacked: a save of many years has a tenth of it.</summary>
    public const int LargestBody = 4 << 20;

    /// <summary>Of all lists and objects together. Who asks about more people than that asks twice.</summary>
    private const int MostValues = 10_000;

    private JsonMap? _json;
    private string? _text;
    private string? _calls;

    /// <param name="target">Path and query as they stand in an address, without the host.</param>
    public PublisherRequest(string method, string target, IEnumerable<KeyValuePair<string, string>>? headers = null, byte[]? body = null, string address = "")
    {
        Method = method.ToUpperInvariant();
        var question = target.IndexOf('?');
        Path = (question < 0 ? target : target[..question]).Trim('/').Split('/').Select(Uri.UnescapeDataString).ToArray();
        Query = question < 0 ? [] : ReadQuery(target[(question + 1)..]);
        foreach (var (name, value) in headers ?? []) Headers[name] = value;
        Body = body ?? [];
        Network = address == "" ? "" : Publishing.Network.Of(IPAddress.TryParse(address, out var known) ? known : null);
    }

    public string Method { get; }
    public string[] Path { get; }
    public Dictionary<string, string> Query { get; }
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>As sent, perhaps compressed.</summary>
    public byte[] Body { get; }

    /// <summary>From which <see cref="Publishing.Network"/> it comes; empty for the game that holds this publisher.</summary>
    public string Network { get; }

    /// <summary>The body as an object; an empty one when it is something else.</summary>
    /// <exception cref="PublisherError">It was cut off on its way.</exception>
    public JsonMap Json => _json ??= !Text.AsSpan().TrimStart().StartsWith("{") ? []
        : Orvane.Core.JsonUtil.Json.Deserialize(Text) as JsonMap ?? throw new PublisherError(400, "publisher.malformed", "The request is no whole JSON.");

    /// <summary>In whose name the publisher itself asks; 0 for nobody's.</summary>
    internal long NamedPlayer =>
        long.TryParse(Json.GetValueOrDefault("qid") as string, NumberStyles.None, CultureInfo.InvariantCulture, out var player) ? player : 0;

    /// <summary>The body as text.</summary>
    public string Text => _text ??= Encoding.UTF8.GetString(Headers.GetValueOrDefault("Content-Encoding") == "gzip" ? Inflate(Body) : Body);

    /// <summary>What stands in a form that holds many calls.</summary>
    internal string Calls => _calls ??= Path is [""] ? ReadQuery(Text).GetValueOrDefault("p", "") : "";

    /// <summary>Reads all of it. Nobody else has to wait for that, so it comes before the publisher's lock.</summary>
    /// <exception cref="PublisherError">It holds more than anybody needs, or isn't whole.</exception>
    internal void Unpack()
    {
        if (Network != "" && (CountValues(Text) > MostValues || (Path is [""] && Text.AsSpan().Count('&') > MostValues) || CountValues(Calls) > MostValues))
            throw TooLarge();
        _ = Json;
    }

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

    /// <summary>As many as there are commas and brackets outside of texts, about.</summary>
    private static int CountValues(string text)
    {
        var (count, isText) = (0, false);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '"') isText = !isText;
            else if (isText && text[i] == '\\') i++;
            else if (!isText && text[i] is ',' or '[' or '{') count++;
        }
        return count;
    }

    private static PublisherError TooLarge() => new(413, "publisher.tooLarge", "That is more than one request may hold.");

    private static byte[] Inflate(byte[] packed)
    {
        using var source = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        var target = new MemoryStream();
        var buffer = new byte[16384];
        for (int read; (read = source.Read(buffer)) > 0;)
        {
            if (target.Length + read > LargestBody) throw TooLarge();
            target.Write(buffer, 0, read);
        }
        return target.ToArray();
    }
}

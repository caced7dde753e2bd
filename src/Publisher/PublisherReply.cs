using System.Globalization;
using System.Text;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

public sealed class PublisherReply(int status, byte[] body)
{
    public int Status { get; } = status;
    public byte[] Body { get; } = body;
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Whoever reads it could speak in the caller's name: nobody keeps a copy.</summary>
    public bool IsSecret { get; init; }

    public static PublisherReply Json(object value, bool isSecret = false) => new(200, Encoding.UTF8.GetBytes(Orvane.Core.JsonUtil.Json.Serialize(value) ?? "{}"))
    {
        Headers = { ["Content-Type"] = "application/json" },
        IsSecret = isSecret,
    };

    /// <summary>A good answer with nothing to say. It is an object all the same: the client takes no empty text for JSON.</summary>
    public static PublisherReply Done() => Json(new JsonMap());

    public static PublisherReply Text(string text) => new(200, Encoding.UTF8.GetBytes(text));

    /// <summary>The client tells errors apart by category and message, and some by their number.</summary>
    public static PublisherReply Error(int status, string category, string message, int? code = null)
    {
        var reply = new PublisherReply(status, Encoding.UTF8.GetBytes("{}")) { Headers = { ["ERROR-CATEGORY"] = category, ["ERROR-MESSAGE"] = ToHeader(message) } };
        if (code != null) reply.Headers["ERROR-CODE"] = code.Value.ToString(CultureInfo.InvariantCulture);
        return reply;
    }

    /// <summary>What somebody wrote may stand in an error, and a header holds only plain letters.</summary>
    private static string ToHeader(string text) => string.Concat(text.Select(static letter => letter is >= ' ' and <= '~' ? letter : '?'));
}

using System.Globalization;
using System.Text;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

public sealed class PublisherReply
{
    private object? _content;

    public PublisherReply(int status, byte[] body) => (Status, Body) = (status, body);

    private PublisherReply(object content) => (Status, _content) = (200, content);

    public int Status { get; }

    /// <summary>Written when somebody first wants it: for a long answer that takes longer than to find what stands in it, and only the finding has to be waited for.</summary>
    public byte[] Body
    {
        get
        {
            if (_content != null) (field, _content) = (Encoding.UTF8.GetBytes(Orvane.Core.JsonUtil.Json.Serialize(_content) ?? "{}"), null);
            return field!;
        }
    }

    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Whoever reads it could speak in the caller's name: nobody keeps a copy.</summary>
    public bool IsSecret { get; init; }

    /// <param name="value">All of it is there: nothing in it asks the database any more.</param>
    public static PublisherReply Json(object value, bool isSecret = false) => new(value)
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

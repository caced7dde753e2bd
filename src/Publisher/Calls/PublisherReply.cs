using System.Globalization;
using System.Text;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

public sealed class PublisherReply
{
    private const int LongestLetter = 6; // "\u0001"

    private object? _content;

    public PublisherReply(int status, byte[] body) => (Status, Body) = (status, body);

    private PublisherReply(object content) => (Status, _content) = (200, content);

    public int Status { get; }

    /// <summary>
    /// Written when somebody first wants it: for a long answer that takes longer than to find what stands in it, and only the finding has to be waited for.
    /// </summary>
    public byte[] Body
    {
        get
        {
            if (_content != null) (field, _content) = (Write(_content), null);
            return field!;
        }
    }

    /// <summary>Whether it goes beyond what an answer may hold. Only one that might is written to find out.</summary>
    internal bool IsTooLong => (_content == null ? Body.Length : Count(_content)) is var letters
        && (letters > Share.LargestAnswer || (letters * LongestLetter > Share.LargestAnswer && Body.Length > Share.LargestAnswer));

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
        var reply = new PublisherReply(
            status, Encoding.UTF8.GetBytes("{}"))
        { Headers = { ["ERROR-CATEGORY"] = category, ["ERROR-MESSAGE"] = ToHeader(message) } };
        if (code != null) reply.Headers["ERROR-CODE"] = code.Value.ToString(CultureInfo.InvariantCulture);
        return reply;
    }

    private static byte[] Write(object content)
    {
        using var body = new MemoryStream((int)Math.Min(Count(content), Share.LargestAnswer));
        if (!Orvane.Core.JsonUtil.Json.Write(content, body)) return "{}"u8.ToArray();
        return body.Length == body.Capacity ? body.GetBuffer() : body.ToArray();
    }

    /// <summary>How many letters there are in its texts, about.</summary>
    private static long Count(object? content) => content switch
    {
        string text => text.Length,
        JsonMap map => map.Sum(static member => member.Key.Length + Count(member.Value)),
        System.Collections.IDictionary map => map.Keys.Cast<object>().Sum(Count) + map.Values.Cast<object>().Sum(Count),
        System.Collections.IEnumerable list => list.Cast<object?>().Sum(Count),
        _ => 1,
    };

    /// <summary>What somebody wrote may stand in an error, and a header holds only plain letters.</summary>
    private static string ToHeader(string text) => string.Concat(text.Select(static letter => letter is >= ' ' and <= '~' ? letter : '?'));
}

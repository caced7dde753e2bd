using System.Text;

namespace Orvane.Publishing;

/// <summary>
/// The words that nobody should have to read, one a line in "words.txt" beside the database. Only whole words count, so that no harmless one is
/// hit; without the file there are none.
/// </summary>
public sealed class Words : PublisherService
{
    private const int Longest = 20_000;

    private readonly TextLines _lines;
    private string[] _read = [];
    private HashSet<string> _words = [];

    public Words(string? folder) => _lines = new TextLines(folder, "words.txt");

    public override void AddRoutes(Routes routes)
    {
        routes.Get("profanityfilter/isProfaneID", Check, Access.Anyone);
        routes.Post("profanityfilter/filterOut",
            call => PublisherReply.Json(new JsonMap { ["status_code"] = 0, ["data"] = Censor(Limit(call.Text("text"))) }),
            Access.Anyone);
    }

    /// <summary>The text with a star for each letter of such a word.</summary>
    public string Censor(string text)
    {
        var censored = new StringBuilder(text);
        foreach (var (start, length) in Find(text))
            for (var i = start; i < start + length; i++) censored[i] = '*';
        return censored.ToString();
    }

    private PublisherReply Check(Call call)
    {
        var text = Limit(call.Query("id") ?? "");
        var found = Find(text).Select(object (place) => text.Substring(place.Start, place.Length)).ToList();
        return PublisherReply.Json(new JsonMap
        {
            ["status_code"] = 0,
            ["data"] = new JsonMap { ["profane"] = found.Count > 0, ["filtered"] = Censor(text), ["profaneTokens"] = found },
        });
    }

    private static string Limit(string text) =>
        text.Length <= Longest ? text : throw new PublisherError(413, "publisher.tooLarge", "Nobody writes as much at once.");

    private IEnumerable<(int Start, int Length)> Find(string text)
    {
        var lines = _lines.Read();
        if (lines != _read) (_read, _words) = (lines, new HashSet<string>(lines, StringComparer.OrdinalIgnoreCase));
        if (_words.Count == 0) yield break;
        for (var start = 0; start < text.Length; start++)
        {
            if (!char.IsLetterOrDigit(text[start])) continue;
            var end = start;
            while (end < text.Length && char.IsLetterOrDigit(text[end])) end++;
            if (_words.Contains(text[start..end])) yield return (start, end - start);
            start = end;
        }
    }
}

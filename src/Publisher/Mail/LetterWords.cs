using System.Globalization;

namespace Orvane.Publishing;

/// <summary>What the publisher itself writes in letters and on the page that ends them, in the language of who reads it: content/mail.</summary>
internal sealed class LetterWords
{
    private const string Complete = "en_US";

    private static readonly Lazy<Dictionary<string, LetterWords>> _all = new(static () => typeof(LetterWords).Assembly.GetManifestResourceNames()
        .Where(static name => name.StartsWith("mail/", StringComparison.Ordinal)).ToDictionary(static name => name[5..], static name => new LetterWords(name)));

    private readonly ILookup<string, string> _lines;

    private LetterWords(string file) =>
        _lines = TextLines.ReadOwn(file).Select(static line => TextLines.Split(line, ':')).ToLookup(static line => line.Name, static line => line.Value);

    public static IEnumerable<string> Languages => _all.Value.Keys;

    /// <summary>Several lines of one name are paragraphs.</summary>
    public string this[string name] => string.Join("\n\n", _lines[name]);

    public static LetterWords In(string language) => _all.Value[Choose(language, Languages) ?? Complete];

    /// <summary>As a browser names them, the dearest first: "de-CH, en;q=0.8".</summary>
    public static (string Language, LetterWords Words) ForBrowser(string languages)
    {
        var language = languages.Split(',')
            .Select(static one => Choose(one.Split(';')[0].Trim().Replace('-', '_'), Languages))
            .FirstOrDefault(static known => known != null)
            ?? Complete;
        return (language, _all.Value[language]);
    }

    /// <summary>The same one, or another one that such a reader understands; null for none.</summary>
    public static string? Choose(string language, IEnumerable<string> known) =>
        known.FirstOrDefault(one => one.Equals(language, StringComparison.OrdinalIgnoreCase))
            ?? (language.Length < 2 ? null : known.FirstOrDefault(one => one.StartsWith(language[..2], true, CultureInfo.InvariantCulture)));
}

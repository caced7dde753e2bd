using System.Security.Cryptography;
using System.Text;

namespace ContentBuilder.Texts;

/// <summary>
/// Remembers which English wording each translation was made from, so that a changed English text shows which languages still say the old one.
/// Most texts were the same for everybody: a line "Dialogs.Play 5d41c2" holds for all languages, "Dialogs.Play fr_FR 77aa01" for one of them.
/// </summary>
internal sealed class TranslationRecord
{
    private const string FileName = "translated.txt";

    private readonly Dictionary<string, string> _common = [];
    private readonly Dictionary<(string Key, string Locale), string> _own = [];

    public static TranslationRecord Read(string textsFolder)
    {
        var record = new TranslationRecord();
        var path = Path.Combine(textsFolder, FileName);
        if (!File.Exists(path)) return record;
        foreach (var line in File.ReadLines(path))
        {
            var words = line.Split(' ');
            if (line.StartsWith('#') || words.Length < 2) continue;
            if (words.Length == 2) record._common[words[0]] = words[1];
            else record._own[(words[0], words[1])] = words[2];
        }
        return record;
    }

    /// <summary>The English has changed since. Nobody knows it of a text that was never noted down.</summary>
    public bool IsOld(string locale, string key, string english) => MadeFrom(locale, key) is { } known && known != Mark(english);

    /// <summary>What the language says now was made from these English texts. <paramref name="locales"/>: all that have words.</summary>
    public void NoteDown(string locale, IReadOnlyDictionary<string, string> english, IReadOnlyCollection<string> locales)
    {
        foreach (var (key, text) in english)
        {
            _own[(key, locale)] = Mark(text);
            // once all agree, one line is enough
            var known = locales.Select(other => MadeFrom(other, key)).Distinct().ToArray();
            if (known is not [{ } same]) continue;
            _common[key] = same;
            foreach (var other in locales) _own.Remove((key, other));
        }
    }

    /// <param name="keys">Those that English still has.</param>
    public void Write(string textsFolder, IReadOnlySet<string> keys)
    {
        var lines = _common.Select(entry => (entry.Key, Line: $"{entry.Key} {entry.Value}"))
            .Concat(_own.Select(entry => (entry.Key.Key, Line: $"{entry.Key.Key} {entry.Key.Locale} {entry.Value}")))
            .Where(entry => keys.Contains(entry.Key)).Select(entry => entry.Line).Order(StringComparer.Ordinal);
        File.WriteAllLines(
            Path.Combine(textsFolder, FileName), ["# Which English each translation was made from. README.md says how it is written.", .. lines]);
    }

    private string? MadeFrom(string locale, string key) => _own.GetValueOrDefault((key, locale)) ?? _common.GetValueOrDefault(key);

    private static string Mark(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..6];
}

using System.Text.RegularExpressions;

namespace ContentBuilder.Texts;

/// <summary>
/// Reads one authored file: "key = text" lines, "#" comments, and indented lines with the grammar of the text above them.
/// content/texts/README.md shows the notation.
/// </summary>
internal sealed partial class TextFile
{
    /// <summary>Placeholders that every text may use: a line break, and a place where a long word may break.</summary>
    public static readonly string[] BuiltIn = ["nl", "zwsp"];

    /// <summary>Only these: a no-break space belongs to the text.</summary>
    private static readonly char[] Blanks = [' ', '\t'];

    private const string ToWoman = "to a woman";

    private readonly List<ContentException> _problems;
    private readonly Dictionary<string, TextEntry> _entries = [];
    private int _line;

    private TextFile(string path, string bundle, List<ContentException> problems)
    {
        Path = path;
        Bundle = bundle;
        _problems = problems;
    }

    public string Path { get; }
    public string Bundle { get; }
    public IReadOnlyDictionary<string, TextEntry> Entries => _entries;

    public static TextFile Read(string path, string bundle, List<ContentException> problems)
    {
        var file = new TextFile(path, bundle, problems);
        TextEntry? last = null;
        foreach (var line in File.ReadLines(path))
        {
            file._line++;
            var content = line.Trim(Blanks);
            if (content == "" || content[0] == '#') continue;
            if (!Blanks.Contains(line[0])) last = file.ReadEntry(content);
            else if (last != null) file.ReadGrammar(last, content);
            else file.Report("an indented line belongs to the text above it, but there is none");
        }
        return file;
    }

    public void Report(string problem, int? line = null) => _problems.Add(new ContentException($"{Path}({line ?? _line})", problem));

    private TextEntry? ReadEntry(string content)
    {
        var equals = content.IndexOf('=');
        if (equals <= 0)
        {
            Report($"\"{content}\" is no text: write key = text");
            return null;
        }
        var entry = new TextEntry(content[..equals].TrimEnd(Blanks), content[(equals + 1)..].TrimStart(Blanks), _line);
        if (entry.Text == "") Report($"\"{entry.Key}\" has no text");
        if (entry.Key.Any(char.IsWhiteSpace)) Report($"the key \"{entry.Key}\" has a space in it");
        entry.Placeholders.AddRange(PlaceholdersOf(entry.Text));
        if (!_entries.TryAdd(entry.Key, entry)) Report($"\"{entry.Key}\" stands in line {_entries[entry.Key].Line} already");
        return entry;
    }

    private IEnumerable<string> PlaceholdersOf(string text)
    {
        var open = text.IndexOf('{');
        while (open >= 0)
        {
            var close = text.IndexOf('}', open);
            var name = close < 0 ? "" : text[(open + 1)..close];
            if (!Name().IsMatch(name))
            {
                Report(close < 0 ? "a { without its }" : $"{{{name}}} is no placeholder: write a name between the braces");
                yield break;
            }
            yield return name;
            open = text.IndexOf('{', close);
        }
    }

    private void ReadGrammar(TextEntry entry, string line)
    {
        var equals = line.IndexOf('=');
        if (equals >= 0) ReadVariation(entry, line[..equals].TrimEnd(Blanks), line[(equals + 1)..].TrimStart(Blanks));
        else if (line.StartsWith('{')) ReadPlaceholderRule(entry, line);
        else ReadNoun(entry, line);
    }

    /// <summary>"noun masc": the entry is a thing that other texts take in.</summary>
    private void ReadNoun(TextEntry entry, string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words[0] != "noun") Report($"\"{line}\" is no grammar: it begins with noun, with a {{placeholder}}, or holds a =");
        else if (Grammar.TryRead(words[1..], out var grammar, out var unknown)) grammar.AddTo(entry.Attributes, "object");
        else Report($"unknown word \"{unknown}\"");
    }

    /// <summary>"{item} is definite" or "{item} takes dative".</summary>
    private void ReadPlaceholderRule(TextEntry entry, string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var name = words[0].Trim('{', '}');
        var position = entry.Placeholders.IndexOf(name);
        if (position < 0) Report($"the text has no {words[0]}");
        else if (words.Length < 3 || words[1] is not ("is" or "takes")) Report($"write {words[0]} is ..., or {words[0]} takes ...");
        else if (!Grammar.TryRead(words[2..], out var grammar, out var unknown)) Report($"unknown word \"{unknown}\"");
        else if (words[1] == "is") grammar.AddTo(Inner(entry.Attributes, name));
        else if (grammar.Case == "") Report($"{words[0]} takes a case, such as dative");
        else grammar.AddCaseTo(Inner(entry.Cases, name), position);
    }

    /// <summary>"singular definite = the star" below a noun, "{item} singular = ..." or "to a woman = ..." below a message.</summary>
    private void ReadVariation(TextEntry entry, string condition, string text)
    {
        foreach (var name in PlaceholdersOf(text).Except(entry.Placeholders).Except(BuiltIn)) Report($"{{{name}}} is unknown: the text above has none");
        if (condition == ToWoman)
        {
            entry.ToWoman = text;
            return;
        }

        var codes = new[] { "" };
        foreach (var part in condition.Split(','))
        {
            var words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var isMessage = words.Length > 0 && words[0][0] == '{';
            if (isMessage && !entry.Placeholders.Contains(words[0].Trim('{', '}'))) Report($"the text has no {words[0]}");
            if (!Grammar.TryRead(isMessage ? words[1..] : words, out var grammar, out var unknown))
            {
                Report($"unknown word \"{unknown}\"");
                return;
            }
            codes = isMessage ? [.. codes.Select(code => code + grammar.MessageCode)] : grammar.NounCodes;
        }
        foreach (var code in codes)
        {
            // A form that names its count holds against one that leaves it open, whichever stands first.
            if (codes.Length > 1) entry.Variations.TryAdd(code, text);
            else entry.Variations[code] = text;
        }
    }

    private static JsonMap Inner(JsonMap map, string name)
    {
        if (map.TryGetValue(name, out var known)) return (JsonMap)known!;
        var created = new JsonMap();
        map[name] = created;
        return created;
    }

    [GeneratedRegex(@"^\w+$")]
    private static partial Regex Name();
}

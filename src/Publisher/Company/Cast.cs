namespace Orvane.Publishing;

/// <summary>Who the publisher's own players are in one language, and what they say there.</summary>
public sealed class Cast
{
    private const string NamePlace = "{name}";

    /// <summary>Their place says which numbers the players have: a new one comes at the end.</summary>
    private static readonly string[] _locales =
        [
            "en_US",
            "de_DE",
            "fr_FR",
            "it_IT",
            "es_ES",
            "pt_BR",
            "nb_NO",
            "nl_NL",
            "tr_TR",
            "da_DK",
            "sv_SE",
            "ru_RU",
            "zh_CN",
            "zh_TW",
            "ja_JP",
            "id_ID",
            "ko_KR"
        ];

    private readonly ILookup<string, string> _lines;

    private Cast(string locale, long firstId, Stream file)
    {
        (Language, Locale, FirstId) = (locale[..2], locale, firstId);
        using var reader = new StreamReader(file);
        _lines = reader.ReadToEnd()
            .Split('\n', StringSplitOptions.TrimEntries)
            .Where(static line => line != "" && line[0] != '#')
            .Select(static line => line.Split(": ", 2))
            .ToLookup(static parts => parts[0], static parts => parts[1].Trim());
        Names = [.. _lines["names"].SelectMany(static names => names.Split(", "))];
        Squads = [.. _lines["squad"].Select(static line => line.Split(" | "))
            .Select(static parts => new CastSquad(parts[0], int.Parse(parts[1]), int.Parse(parts[2]), parts[3]))];
    }

    /// <summary>A file in content/company for each language. The first one is for those whose language nobody speaks here.</summary>
    public static Cast[] ReadAll() =>
    [
        .. from place in Enumerable.Range(0, _locales.Length)
           let file = typeof(Cast).Assembly.GetManifestResourceStream("company/" + _locales[place])
           where file != null
           select new Cast(_locales[place], Company.FirstId + place * 1000, file),
    ];

    public string Language { get; }
    public string Locale { get; }
    public string[] Names { get; }
    public CastSquad[] Squads { get; }
    public IEnumerable<long> Players => Names.Select((_, place) => FirstId + place);

    private long FirstId { get; }

    public bool Has(long player) => player >= FirstId && player < FirstId + Names.Length;
    public string NameOf(long player) => Names[player - FirstId];

    public IEnumerable<string> Sentences(string occasion) => _lines[occasion];

    /// <summary>Nothing is said again before all the rest was said.</summary>
    /// <param name="turn">Grows with each sentence.</param>
    /// <param name="name">Whom it is said to; empty when nobody knows. Who is called by a number has told nobody his name.</param>
    public string Say(string occasion, long turn, string name = "")
    {
        var sentences = Sentences(occasion).Where(sentence => name != "" && !name.Any(char.IsAsciiDigit) || !sentence.Contains(NamePlace)).ToList();
        return sentences[(int)(turn % sentences.Count)].Replace(NamePlace, name);
    }
}

/// <param name="Level">That one should have won before.</param>
public sealed record CastSquad(string Name, int Badge, int Level, string Description);

using System.Globalization;
using System.Numerics;

namespace Stage;

/// <summary>
/// A film as it is written down: which pictures, figures and templates are seen, and where, how large and how clearly at each moment. It is played from that,
/// so it weighs no more than a letter and is sharp in every window. <c>content/films/README.md</c> says how one is written.
/// </summary>
public sealed class Film
{
    private readonly List<FilmThing> _things = [];
    private readonly List<FilmThing> _all = [];
    private readonly List<(int Line, string Problem)> _problems = [];

    /// <summary>What its lengths refer to. (0, 0) is the middle, and y grows upwards.</summary>
    public static Vector2 Size => new(1280, 720);

    public float Seconds { get; private set; }

    /// <summary>What is heard from its beginning on; "" for a silent one.</summary>
    public string Sound { get; private set; } = "";

    /// <summary>Those that hang on no other, the hindmost first.</summary>
    public IReadOnlyList<FilmThing> Things => _things;

    public IReadOnlyList<FilmThing> All => _all;

    /// <summary>Lines that say nothing: a film with any isn't played.</summary>
    public IReadOnlyList<(int Line, string Problem)> Problems => _problems;

    public static Film Read(string text)
    {
        var film = new Film();
        var open = new Stack<(int Indent, FilmThing Thing)>();
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words is [] or ["", ..] || words[0][0] == '#') continue;
            var indent = line.Length - line.TrimStart().Length;
            while (open.TryPeek(out var last) && last.Indent >= indent) open.Pop();
            var on = open.TryPeek(out var above) ? above.Thing : null;
            try
            {
                if (film.Seconds == 0) film.ReadHead(words);
                else if (char.IsAsciiDigit(words[0][0])) (on ?? throw new FormatException("nothing stands above that could change")).ReadChange(words);
                else
                {
                    var thing = FilmThing.Read(words, number);
                    if (on is { Kind: not FilmKind.Group }) throw new FormatException("only a group holds other things");
                    (on?.Things ?? film._things).Add(thing);
                    film._all.Add(thing);
                    open.Push((indent, thing));
                }
            }
            catch (FormatException mistake)
            {
                film._problems.Add((number, mistake.Message));
            }
        }

        if (film.Seconds == 0 && film._problems.Count == 0) film._problems.Add((1, "write \"film\", its seconds, and what is heard"));
        return film;
    }

    internal static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{word}\" is no number");

    private void ReadHead(string[] words)
    {
        if (words is not ["film", _, ..] || Number(words[1]) is not (> 0 and var seconds))
            throw new FormatException("a film begins with \"film\", its seconds, and what is heard");
        (Seconds, Sound) = (seconds, words.ElementAtOrDefault(2) ?? "");
    }
}

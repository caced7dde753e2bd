using System.Numerics;

namespace Stage;

public enum FilmKind
{
    Picture,
    Figure,

    /// <summary>Anything that code builds, by its path below "Films/".</summary>
    Template,

    /// <summary>Holds other things, which move with it.</summary>
    Group,
}

/// <summary>Something that is seen in a film, with all that happens to it.</summary>
public sealed class FilmThing
{
    private static readonly string[] _channels = ["x", "y", "size", "wide", "high", "turn", "alpha"];

    private readonly List<Change>[] _changes = new List<Change>[_channels.Length];
    private readonly float[] _first = [0, 0, 1, 1, 1, 0, 1];
    private readonly List<(float At, string Verb, string Word)> _deeds = [];

    private FilmThing(FilmKind kind, string name, int line) => (Kind, Name, Line) = (kind, name, line);

    public FilmKind Kind { get; }

    public string Name { get; }

    /// <summary>Where it is written.</summary>
    public int Line { get; }

    /// <summary>What it holds, the hindmost first.</summary>
    public List<FilmThing> Things { get; } = [];

    /// <summary>Multiplied with its own colours, and with those of what it holds.</summary>
    public Color Color { get; private set; } = Color.White;

    /// <summary>1 for light.</summary>
    public float Glow { get; private set; }

    /// <summary>A figure from head to foot.</summary>
    public float Tall { get; private set; } = 240;

    /// <summary>A picture is stretched to it. A group becomes a window: nothing is seen beyond its edges.</summary>
    public Vector2? Box { get; private set; }

    /// <summary>"does" a move, "looks" left, right or away from us, "shows" another picture: from that second on.</summary>
    public IReadOnlyList<(float At, string Verb, string Word)> Deeds => _deeds;

    public Vector3 PlaceAt(float time) => new(At(0, time), At(1, time), 0);

    public Vector3 ScaleAt(float time) => new(At(2, time) * At(3, time), At(2, time) * At(4, time), 1);

    public float TurnAt(float time) => At(5, time);

    public float AlphaAt(float time) => At(6, time);

    /// <exception cref="FormatException">Says what is wrong with the line.</exception>
    internal static FilmThing Read(string[] words, int line)
    {
        var kind = words[0] switch
        {
            "picture" => FilmKind.Picture,
            "figure" => FilmKind.Figure,
            "template" => FilmKind.Template,
            "group" => FilmKind.Group,
            _ => throw new FormatException($"\"{words[0]}\" is nothing that can be seen: there are picture, figure, template and group"),
        };
        if (words.Length < 2) throw new FormatException($"the {words[0]} needs a name");
        var thing = new FilmThing(kind, words[1], line);
        for (var i = 2; i < words.Length; i += 2)
        {
            var value = i + 1 < words.Length ? words[i + 1] : throw new FormatException($"something is missing behind \"{words[i]}\"");
            if (Array.IndexOf(_channels, words[i]) is >= 0 and var channel) thing._first[channel] = Film.Number(value);
            else if (words[i] == "colour") thing.Color = Color.Hex(value);
            else if (words[i] == "glow") thing.Glow = Film.Number(value);
            else if (words[i] == "tall") thing.Tall = Film.Number(value);
            else if (words[i] == "box" && value.Split(',') is [var wide, var high]) thing.Box = new(Film.Number(wide), Film.Number(high));
            else thing.AddDeed(0, words[i], value);
        }

        return thing;
    }

    /// <summary>"2-4.5 x 300 by Linear": from second 2 to 4.5 it gets there. "3 does wave": at that moment.</summary>
    internal void ReadChange(string[] words)
    {
        var times = words[0].Split('-');
        var (from, until) = (Film.Number(times[0]), Film.Number(times[^1]));
        if (until < from) throw new FormatException("it ends before it begins");
        var ease = Ease.InOutSine;
        var by = Array.IndexOf(words, "by");
        if (by >= 0 && !Enum.TryParse(words.ElementAtOrDefault(by + 1), out ease))
            throw new FormatException($"\"by\" wants one of {string.Join(", ", Enum.GetNames<Ease>())}");
        for (var i = 1; i < words.Length; i += 2)
        {
            if (i == by) continue;
            var value = i + 1 < words.Length ? words[i + 1] : throw new FormatException($"something is missing behind \"{words[i]}\"");
            if (Array.IndexOf(_channels, words[i]) is not (>= 0 and var channel)) AddDeed(from, words[i], value);
            else
            {
                var changes = _changes[channel] ??= [];
                if (changes.Count > 0 && changes[^1].Until > from) throw new FormatException($"{words[i]} is still changing then: the earlier comes first");
                changes.Add(new(from, until, Film.Number(value), ease));
            }
        }
    }

    private void AddDeed(float at, string verb, string word)
    {
        if ((verb, Kind) is not (("does" or "looks", FilmKind.Figure) or ("shows", FilmKind.Picture)))
            throw new FormatException(
                $"a {Kind.ToString().ToLowerInvariant()} has no \"{verb}\": there are {string.Join(", ", _channels)}, and what README.md says");
        if (verb == "looks" && word is not ("left" or "right" or "away")) throw new FormatException("a figure looks left, right or away");
        _deeds.Insert(_deeds.FindLastIndex(deed => deed.At <= at) + 1, (at, verb, word));
    }

    private float At(int channel, float time)
    {
        var value = _first[channel];
        if (_changes[channel] is not { } changes) return value;
        foreach (var change in changes)
        {
            if (time <= change.From && change.Until > change.From || time < change.From) break;
            if (time < change.Until) return float.Lerp(value, change.Value, change.Ease.At((time - change.From) / (change.Until - change.From)));
            value = change.Value;
        }

        return value;
    }

    private readonly record struct Change(float From, float Until, float Value, Ease Ease);
}

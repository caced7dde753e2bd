using System.Globalization;
using System.Numerics;

namespace Stage;

/// <summary>
/// Plays the game like a person, from a text: one step a line, for tests and for pictures of the game. Places are pixels from the upper
/// left of the window, or an object's path, of which the end is enough.
/// <code>
/// wait 30                   ticks
/// wait for Hud/Play         until an object is there and active
/// click 640 360             or: click Hud/Play, as soon as it stands still and nothing lies over it
/// drag 640 360 700 360 12   from, to, ticks (20 if left out); or: drag Board/3,4 Board/3,5
/// move 640 360              the mouse only
/// press 640 360, release    by itself
/// wheel -2
/// key Escape
/// type Marzel
/// size 1600 900             of the window
/// focus off                 the player turned to another window; focus on
/// shot opening              keeps a picture
/// </code>
/// A game can teach it steps of its own.
/// </summary>
public sealed class PlayScript
{
    private const int Patience = 1800;

    /// <summary>For steps that the game was taught: some go a long way.</summary>
    private const int LongPatience = 4 * Patience;

    private static Dictionary<string, (string Example, Func<string[], bool> Do, bool HasPatience)> _taught = [];

    private readonly string _name;
    private readonly string[] _lines;
    private int _line;
    private int _waiting;
    private int _patience;
    private int _moves;
    private Vector2 _at;
    private Vector2 _step;
    private bool _releases;
    private string? _shot;

    public PlayScript(string text, string name = "script")
    {
        _name = name;
        _lines = text.Split('\n');
    }

    /// <summary>Such a step is called once in each tick, with its words, until it says that it is done.</summary>
    /// <param name="example">A line that does it; the first word is the step's name.</param>
    /// <param name="hasPatience">It knows by itself when to give up; the others are waited for some time.</param>
    public static void Teach(string example, Func<string[], bool> doStep, bool hasPatience = false) =>
        _taught[example.Split(' ')[0]] = (example, doStep, hasPatience);

    /// <summary>An example of each step that the game has taught.</summary>
    public static IEnumerable<string> Taught => _taught.Values.Select(static step => step.Example);

    /// <summary>Such a step by itself, to be called as <see cref="Teach"/> says; null when nobody has taught it.</summary>
    public static Func<string[], bool>? FindStep(string step) => _taught.GetValueOrDefault(step).Do;

    public static bool HasPatience(string step) => _taught.GetValueOrDefault(step).HasPatience;

    /// <summary>Why a line couldn't be played.</summary>
    public static string Explain(string step, Exception error) =>
        error is not IndexOutOfRangeException
            ? error.Message
            : "something is missing behind it" + (_taught.TryGetValue(step, out var known) ? $", as in: {known.Example}" : "");

    public static PlayScript Read(string file) => new(File.ReadAllText(file), file);

    /// <summary>What a step that fails should know about the game, such as which screens are open.</summary>
    public Func<string> Situation { get; set; } = static () => "";

    /// <summary>The host changes the window's size; without one the game is only told of it.</summary>
    public Action<int, int> Resize { get; set; } = (width, height) => Screen.Resize(width, height);

    /// <summary>The name of a picture that is wanted now; the host draws and keeps it.</summary>
    public string? TakeShot()
    {
        var shot = _shot;
        _shot = null;
        return shot;
    }

    /// <summary>Before each tick: reports what the player does. False when the script is at its end.</summary>
    public bool Continue()
    {
        if (_waiting > 0)
        {
            _waiting--;
            return true;
        }

        if (_moves > 0)
        {
            _moves--;
            Report(InputEventKind.Move, _at + _step);
            return true;
        }

        if (_releases)
        {
            _releases = false;
            Report(InputEventKind.Release, _at);
            return true;
        }

        while (_line < _lines.Length)
        {
            var text = _lines[_line++];
            var comment = text.IndexOf('#');
            var words = (comment < 0 ? text : text[..comment]).Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0) continue;
            try { Do(words); }
            catch (Exception error) when (error is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                throw new FormatException(
                    $"{_name}, line {_line}: \"{text.Trim()}\" can't be played: {Explain(words[0], error)}{(Situation() is { Length: > 0 } known ? "; " + known : "")}",
                    error);
            }

            return true;
        }

        return false;
    }

    private void Do(string[] words)
    {
        var next = 1;
        switch (words[0])
        {
            case "wait" when words[1] == "for": WaitFor(string.Join(' ', words[2..])); break;
            case "wait": _waiting = Whole(words[1]) - 1; break;
            case "move": Report(InputEventKind.Move, Place(words, ref next)); break;
            case "press": Report(InputEventKind.Press, Place(words, ref next)); break;
            case "release": Report(InputEventKind.Release, words.Length > 1 ? Place(words, ref next) : _at); break;
            case "click":
                var isPlace = char.IsDigit(words[1][0]);
                if (!isPlace && !CanClick(string.Join(' ', words[1..]))) return;
                Report(InputEventKind.Press, isPlace ? Place(words, ref next) : Place(string.Join(' ', words[1..])));
                (_waiting, _releases) = (3, true);
                break;
            case "drag":
                var (from, to) = (Place(words, ref next), Place(words, ref next));
                Report(InputEventKind.Press, from);
                _moves = next < words.Length ? Whole(words[next]) : 20;
                (_step, _releases) = ((to - from) / _moves, true);
                break;
            case "wheel": Input.Report(new(InputEventKind.Wheel, Position: new(0, float.Parse(words[1], CultureInfo.InvariantCulture)))); break;
            case "key":
                var key = Enum.Parse<Key>(words[1]);
                Input.Report(new(InputEventKind.KeyDown, Key: key));
                Input.Report(new(InputEventKind.KeyUp, Key: key));
                break;
            case "type":
                foreach (var letter in string.Join(' ', words[1..]).EnumerateRunes()) Input.Report(new(InputEventKind.Letter, Letter: letter.Value));
                break;
            case "size": Resize(Whole(words[1]), Whole(words[2])); break;
            case "focus": World.ChangeFocus(words[1] == "on"); break;
            case "shot" when words[1] != Path.GetFileName(words[1]): throw new FormatException($"{words[1]} is no name of a picture: all lie in one folder");
            case "shot": _shot = words[1]; break;
            default:
                if (FindStep(words[0]) is not { } step) throw new FormatException("nobody knows this step");
                if (step(words)) _patience = 0;
                else if (HasPatience(words[0])) _line--;
                else Repeat("the game wasn't ready for it for", LongPatience);
                break;
        }
    }

    private void WaitFor(string path)
    {
        if (Find(path, World.Roots) != null) _patience = 0;
        else Repeat("it never came in");
    }

    /// <summary>A button that still comes would slip away below the finger, and a sheet that still opens takes no clicks.</summary>
    private bool CanClick(string path)
    {
        var (place, before) = (Place(path), _at);
        _at = place;
        var thing = Find(path, World.Roots)!;
        var over = UiPointer.ObjectAt(place / Screen.Size);
        var isFree = over.Exists() ? thing.IsBelow(over) || over.IsBelow(thing) : !thing.GetBelow<HitArea>().Exists();
        var hasJustCome = over.Exists() && UiPointer.HasJustCome(over) || UiPointer.IsKeptFree(place);
        if (isFree && !hasJustCome && Vector2.Distance(place, before) < 1)
        {
            _patience = 0;
            return true;
        }

        Repeat(
            isFree ? hasJustCome ? "it has only just come for" : "it doesn't stand still for"
                : over.Exists() ? $"{over.Path} lies over it for"
                : "it takes no clicks for");
        return false;
    }

    private void Repeat(string why, int patience = Patience)
    {
        if (++_patience > patience) throw new FormatException($"{why} {patience / 60} seconds");
        _line--;
    }

    private Vector2 Place(string[] words, ref int next)
    {
        if (float.TryParse(words[next], CultureInfo.InvariantCulture, out var x))
        {
            var y = float.Parse(words[next + 1], CultureInfo.InvariantCulture);
            next += 2;
            return new(x, Screen.Height - y);
        }

        return Place(words[next++]);
    }

    private static Vector2 Place(string path)
    {
        var thing = Find(path, World.Roots) ?? throw new FormatException($"there is no {path}");
        var camera = Camera.Of(thing.Layer) ?? throw new FormatException($"no camera sees {thing.Path}");
        var seen = camera.WorldToScreen(thing.Position);
        return new(seen.X, seen.Y);
    }

    private static SceneObject? Find(string path, IReadOnlyList<SceneObject> among)
    {
        foreach (var thing in among)
        {
            if (!thing.IsActiveInScene) continue;
            if (IsAt(thing.Path, path) || IsAt(thing.Path.Replace("(Clone)", ""), path)) return thing; // a dialog is the copy of its template
            if (Find(path, thing.Children) is { } found) return found;
        }

        return null;
    }

    private static bool IsAt(string whole, string end) => whole == end || whole.EndsWith("/" + end, StringComparison.Ordinal);

    private void Report(InputEventKind kind, Vector2 place)
    {
        _at = place;
        Input.Report(new(kind, 0, place));
    }

    private static int Whole(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}

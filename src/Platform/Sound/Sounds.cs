/*
 * Finds clips by name in a folder and remembers them. Find opens the default folder if none is
 * open yet, then builds the clip from a piece listed in pieces.txt or from the takes on disk, with
 * loop ends and bars from music.txt. Building a clip reads only the beginning and end of its
 * files; the samples are fetched later, when the clip is loaded or played.
 */
using System.Globalization;

namespace Stage;

/// <summary>All sounds of the game by name: "effects/coin" is any of the files coin_a, coin_b..., "music/room" the piece with all its layers.</summary>
public static class Sounds
{
    private const string Extension = ".ogg";

    /// <summary>
    /// A null value marks a name that was looked for in vain, so that neither the search nor the
    /// line in the log is repeated until Open clears the table.
    /// </summary>
    private static Dictionary<string, SoundClip?> _clips = [];
    private static Dictionary<string, (int LoopEnd, int Bar)> _loops = [];
    private static Dictionary<string, string[]> _pieces = [];
    private static string? _folder;

    /// <summary>The sound; null, and a line in the log, if there is none.</summary>
    public static SoundClip? Find(string name)
    {
        if (_clips.TryGetValue(name, out var known)) return known;
        if (_folder == null) Open(ContentFolder.At("sounds"));
        try
        {
            if (Read(name) is { } clip) return _clips[name] = clip;
            StageLog.Warning($"There is no sound named {name}: it stays silent");
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            StageLog.Error($"The sound {name} can't be read and stays silent: install the game again", error);
        }

        return _clips[name] = null;
    }

    /// <summary>Whether there is such a sound, without a word if there is none.</summary>
    public static bool Has(string name)
    {
        if (_folder == null) Open(ContentFolder.At("sounds"));
        if (_clips.GetValueOrDefault(name) != null) return true;
        // Only asks whether the files exist and doesn't open them, so a damaged one still counts.
        // A piece needs all of its layers, the waiting ones too.
        return _pieces.TryGetValue(name, out var words)
            ? LayersOf(words).All(layer => File.Exists(PathOf("music/" + layer.TrimEnd('?'))))
            : TakesOf(name).Length > 0;
    }

    /// <summary>Frees the memory of all sounds but these.</summary>
    public static void Unload(IReadOnlySet<SoundClip> kept)
    {
        // The clips stay in the table and lose only their samples, which are decoded again when
        // next asked for. A sound that has begun to play holds its own reference to them.
        foreach (var clip in _clips.Values)
            if (clip != null && !kept.Contains(clip)) clip.Unload();
    }

    /// <summary>Takes all sounds from another folder.</summary>
    public static void Open(string folder)
    {
        _folder = folder;
        _clips.Clear();
        // Each line needs a name, the loop's end and the bar, both in frames: "hall 960000 96000"
        // goes back after 20 seconds and has a line every 2.
        foreach (var words in Lines("music.txt")) _loops["music/" + words[0]] = (Whole(words[1]), Whole(words[2]));
        foreach (var words in Lines("pieces.txt")) _pieces["music/" + words[0]] = words[1..];
    }

    /// <summary>A sound that isn't one of the game's own files.</summary>
    internal static SoundClip? Read(string name, Func<Stream> open)
    {
        try { return new SoundClip(name, [[new SoundFile(name, open)]]); }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            StageLog.Warning($"{name} can't be read and stays silent: {error.Message}");
            return null;
        }
    }

    private static SoundClip? Read(string name)
    {
        if (_pieces.TryGetValue(name, out var words)) return ReadPiece(name, words);
        var takes = TakesOf(name);
        // Each take is a clip of one layer. A name without an entry in _loops gets a bar of 0, and
        // its layers then needn't wait for a line.
        return takes.Length == 0 ? null : new SoundClip(name, [.. takes.Select(take => new[] { ReadFile(take) })]) { Bar = _loops.GetValueOrDefault(name).Bar };
    }

    /// <summary>Layers, and then which of them sound each time round: "110 101".</summary>
    private static SoundClip ReadPiece(string name, string[] words)
    {
        // From "drums bass? 10 11" come the layers drums and bass, of which bass waits until it is
        // asked for, and two rounds, the first of which leaves bass out in any case.
        string[] layers = [.. LayersOf(words)];
        string[] names = [.. layers.Select(layer => layer.TrimEnd('?'))];
        return new SoundClip(name, [[.. names.Select(layer => ReadFile("music/" + layer))]])
        {
            Layers = names,
            Waits = [.. layers.Select(layer => layer.EndsWith('?'))],
            Rounds = [.. words[layers.Length..].Select(round => round.Select(mark => mark == '1').ToArray())],
            Bar = _loops.GetValueOrDefault("music/" + names[0]).Bar,
        };
    }

    /// <summary>
    /// The first word with a digit in front begins the rounds, so no layer's name may start with
    /// one.
    /// </summary>
    private static IEnumerable<string> LayersOf(string[] words) => words.TakeWhile(word => !char.IsAsciiDigit(word[0]));

    private static SoundFile ReadFile(string name)
    {
        var path = PathOf(name);
        return new(path, () => File.OpenRead(path), _loops.GetValueOrDefault(name).LoopEnd);
    }

    /// <summary>
    /// A file with the plain name wins. Otherwise the letters are tried from a until one is
    /// missing: with _a, _b and _d there are two takes.
    /// </summary>
    private static string[] TakesOf(string name)
    {
        if (File.Exists(PathOf(name))) return [name];
        var takes = new List<string>();
        for (var letter = 'a'; File.Exists(PathOf($"{name}_{letter}")); letter++) takes.Add($"{name}_{letter}");
        return [.. takes];
    }

    private static string PathOf(string name) => Path.Combine(_folder!, name + Extension);

    /// <summary>
    /// A missing file gives no lines, so a folder can do without either list.
    /// </summary>
    private static IEnumerable<string[]> Lines(string file)
    {
        var path = Path.Combine(_folder!, file);
        return !File.Exists(path) ? [] : File.ReadLines(path).Where(line => line != "" && line[0] != '#')
            .Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Where(words => words.Length > 1);
    }

    private static int Whole(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}

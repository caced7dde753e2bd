namespace Stage;

/// <summary>What the program brings along: its templates, pictures and sounds, and whatever was added by its path.</summary>
public sealed class BuiltInAssets : AssetBundle
{
    private const string SoundFolder = "Sounds/";

    private static Dictionary<string, Lazy<object>> _added = [];

    public static BuiltInAssets All { get; private set; } = new();

    public override string Name => "Baseline";

    /// <summary>Something that is made when it is first asked for: a table of an animator, a list of data.</summary>
    public static void Add(string path, Func<object> make) => _added[path] = new(make);

    public override bool Contains(string name)
    {
        Templates.ReadBooks();
        return _added.ContainsKey(name) || Path.GetExtension(name) switch
        {
            ".prefab" => Templates.Find(WithoutExtension(name)) != null,
            ".wav" => name.StartsWith(SoundFolder, StringComparison.Ordinal) && Sounds.Has(SoundName(name)),
            ".png" or ".tga" => PictureAtlas.Look(PictureName(name)) != null,
            _ => false,
        };
    }

    /// <summary>The kind says what is meant, so the extension can be left out.</summary>
    public override object? Load(string name, Type kind)
    {
        Templates.ReadBooks();
        if (_added.TryGetValue(name, out var added) && kind.IsInstanceOfType(added.Value)) return added.Value;
        if (kind == typeof(Template)) return Templates.Find(WithoutExtension(name));
        if (kind == typeof(Picture)) return PictureAtlas.Look(PictureName(name));
        return kind == typeof(SoundClip) && name.StartsWith(SoundFolder, StringComparison.Ordinal) && Sounds.Has(SoundName(name))
            ? Sounds.Find(SoundName(name))
            : null;
    }

    /// <summary>All pictures have names of their own, whatever folder they are asked for in.</summary>
    private static string PictureName(string path) => Path.GetFileNameWithoutExtension(path);

    private static string SoundName(string path) => WithoutExtension(path[SoundFolder.Length..]);

    private static string WithoutExtension(string path)
    {
        var dot = path.LastIndexOf('.');
        return dot > path.LastIndexOf('/') ? path[..dot] : path;
    }
}

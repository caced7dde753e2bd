namespace ContentBuilder.Packs;

/// <summary>
/// What bundles bring along, by the names under which data, levels and films ask for it: for them it makes no difference that it comes later than the program.
/// </summary>
public static class LaterContent
{
    private const string SoundFolder = "Sounds";

    /// <summary>Each has a name of its own, whatever folder it lies in.</summary>
    public static IEnumerable<string> PicturesIn(string packs) =>
        FilesIn(packs).Where(static file => IsPicture(file)).Select(static file => Path.GetFileNameWithoutExtension(file));

    /// <summary>Like the program's own, with their folders: "effects/coin".</summary>
    public static IEnumerable<string> SoundsIn(string packs) =>
        from file in FilesIn(packs)
        where IsSound(file)
        let words = file.Split('/')
        where words.Length > 3 && words[2] == SoundFolder
        select Path.ChangeExtension(string.Join('/', words[3..]), null);

    public static bool IsPicture(string file) => Path.GetExtension(file) == ".png";

    public static bool IsSound(string file) => Path.GetExtension(file) is ".ogg" or ".wav";

    /// <summary>GROUP/bundle/...</summary>
    private static IEnumerable<string> FilesIn(string packs) => !Directory.Exists(packs) ? [] :
        Directory.EnumerateFiles(packs, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(packs, file).Replace('\\', '/'));
}

using System.Diagnostics;
using System.Text;

namespace ContentBuilder;

/// <summary>One folder of the authored content, and what makes the game's files of it (source folder, target folder).</summary>
public sealed record ContentPart(string Name, Action<string, string> Build)
{
    /// <summary>Lists what the files were built from; it is written last, so that a broken build is done again.</summary>
    private const string Stamp = ".built-from";

    /// <summary>Types of other assemblies that decide what is right here: when one of those has changed, the files are made again.</summary>
    public Type[] Rules { get; init; } = [];

    /// <summary>Other folders whose files are referred to.</summary>
    public string[] LooksInto { get; init; } = [];

    public void Update(string content, string target)
    {
        string source = Path.Combine(content, Name), made = Path.Combine(target, Name), stamp = Path.Combine(made, Stamp);
        string state = StateOf([source, .. LooksInto.Select(folder => Path.Combine(content, folder))]);
        if (IsBuilt())
            return;
        Directory.CreateDirectory(target);
        using var turn = WaitForTurn(Path.Combine(target, $"{Stamp}.{Name}"));
        if (IsBuilt())
            return; // by the one who was waited for
        var watch = Stopwatch.StartNew();
        // a game or a test that is running keeps its files until the new ones are whole
        string fresh = made + ".new";
        if (Directory.Exists(fresh))
            Directory.Delete(fresh, true);
        Directory.CreateDirectory(fresh);
        Build(source, fresh);
        File.WriteAllText(Path.Combine(fresh, Stamp), state);
        if (Directory.Exists(made))
            Directory.Delete(made, true);
        Directory.Move(fresh, made);
        Console.WriteLine($"{Name}: built in {watch.Elapsed.TotalSeconds:0.0} s");

        bool IsBuilt() => File.Exists(stamp) && File.ReadAllText(stamp) == state;
    }

    /// <summary>For files that the game reads as they were authored.</summary>
    public static void Copy(string source, string target)
    {
        foreach (string file in Files(source))
        {
            string copy = Path.Combine(target, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>Two builds at the same time would take each other's files away. The file stays, empty: whoever deleted it could let in two.</summary>
    private static FileStream WaitForTurn(string path)
    {
        while (true)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(path))
            {
                Thread.Sleep(50);
            }
        }
    }

    private static IOrderedEnumerable<string> Files(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    private string StateOf(string[] folders)
    {
        var state = new StringBuilder().AppendLine($"{string.Join(' ', Rules.Prepend(typeof(ContentPart)).Select(type => type.Module.ModuleVersionId))}");
        foreach (string folder in folders)
        {
            foreach (string path in Files(folder))
            {
                var file = new FileInfo(path);
                state.AppendLine($"{Path.GetRelativePath(folder, path)} {file.Length} {file.LastWriteTimeUtc.Ticks}");
            }
        }
        return state.ToString();
    }
}

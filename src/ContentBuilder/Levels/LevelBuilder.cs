using ContentBuilder.Packs;
using CoreRack;

namespace ContentBuilder.Levels;

/// <summary>
/// Hands each level's script on to the game once the board's own reader has made a level of it. In the game a misspelt key
/// or a short grid only makes the level strange; here it is a mistake.
/// </summary>
public static class LevelBuilder
{
    /// <exception cref="ContentException">Names every problem with its file and line.</exception>
    public static void Build(string sourceFolder, string targetFolder)
    {
        var problems = new List<ContentException>();
        var pictures = PicturesOf(Path.GetDirectoryName(Path.GetFullPath(sourceFolder))!);
        var paths = Directory.GetFiles(sourceFolder, "*.txt").Order(StringComparer.Ordinal).ToArray();
        foreach (var path in paths)
        {
            foreach (var (line, problem) in LevelCheck.Find(File.ReadAllText(path), pictures == null ? null : pictures.Contains))
                problems.Add(new ContentException($"{path}({line})", problem));
            File.Copy(path, Path.Combine(targetFolder, Path.GetFileName(path)));
        }

        if (problems.Count > 0) throw new ContentException(problems);
    }

    /// <summary>The pictures by their own names, and those that go by the name of a template; null without any.</summary>
    private static HashSet<string>? PicturesOf(string contentFolder)
    {
        string[] indexes = [.. new[] { "pictures.txt", "templates.txt" }.Select(name => Path.Combine(contentFolder, "pictures", name)).Where(File.Exists)];
        return indexes.Length == 0
            ? null
            :
            [
                .. indexes.SelectMany(File.ReadLines).Where(static line => line != "" && line[0] != '#').Select(static line => line.Split(' ')[0]),
                .. LaterContent.PicturesIn(Path.Combine(contentFolder, "packs")),
            ];
    }
}

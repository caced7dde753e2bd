using ContentBuilder.Packs;
using ContentBuilder.Texts;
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
        var content = Path.GetDirectoryName(Path.GetFullPath(sourceFolder))!;
        var pictures = PicturesOf(content);
        var texts = Path.Combine(content, "texts", "en_US", "Levels.txt") is var file && File.Exists(file) ? TextFile.Read(file, "Levels", []).Entries : null;
        var paths = Directory.GetFiles(sourceFolder, "*.txt").Order(StringComparer.Ordinal).ToArray();
        foreach (var path in paths)
        {
            var faults = LevelCheck.Find(File.ReadAllText(path), pictures == null ? null : pictures.Contains)
                .Concat(CheckNews(File.ReadAllLines(path), texts?.ContainsKey(Path.GetFileNameWithoutExtension(path)) != false));
            foreach (var (line, problem) in faults) problems.Add(new ContentException($"{path}({line})", problem));
            File.Copy(path, Path.Combine(targetFolder, Path.GetFileName(path)));
        }

        if (problems.Count > 0) throw new ContentException(problems);
    }

    /// <summary>What Marzel lights while he says what is new, and whether he says anything.</summary>
    private static IEnumerable<(int Line, string Problem)> CheckNews(string[] lines, bool isTold)
    {
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].Split('#')[0].Split('=', 2, StringSplitOptions.TrimEntries) is not ["news", var about]) continue;
            if (!BoardCells.IsRead(about)) yield return (i + 1, $"\"{about}\" names no cells: write a thing such as ice, a move such as move 4, or 2,5|3,4");
            if (!isTold) yield return (i + 1, "nobody says what is new: write a sentence under this level's name in texts/en_US/Levels.txt");
        }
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

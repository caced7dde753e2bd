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
        var pictures = PicturesOf(Path.Combine(Path.GetDirectoryName(Path.GetFullPath(sourceFolder))!, "pictures", "pictures.txt"));
        var paths = Directory.GetFiles(sourceFolder, "*.txt").Order(StringComparer.Ordinal).ToArray();
        foreach (var path in paths)
        {
            var check = new LevelCheck(path, pictures, problems);
            check.Run();
            if (check.Waits == null) File.Copy(path, Path.Combine(targetFolder, Path.GetFileName(path)));
            else Console.WriteLine($"levels: {Path.GetFileName(path)} is left out. {check.Waits}");
        }

        if (problems.Count > 0) throw new ContentException(problems);
    }

    private static HashSet<string>? PicturesOf(string index) =>
        File.Exists(index) ? [.. File.ReadLines(index).Where(line => line != "" && line[0] != '#').Select(line => line.Split(' ')[0])] : null;
}

/// <summary>The folder of the whole project, above the one the tests run in.</summary>
internal static class ProjectFolder
{
    public static string At(string path)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "MarzelMatch.slnx")))
            folder = folder.Parent ?? throw new DirectoryNotFoundException("The tests run outside of the project.");
        return Path.Combine(folder.FullName, path);
    }

    /// <summary>The code files of the game with the floors below it.</summary>
    public static IEnumerable<string> GameSources() =>
        new[] { "src/Engine", "src/Rack", "src/Game" }.SelectMany(static folder => Directory.EnumerateFiles(At(folder), "*.cs", SearchOption.AllDirectories));
}

namespace Stage;

/// <summary>Where the built content lies: beside a published program, or in the artifacts of the project it was built in.</summary>
public static class ContentFolder
{
    private static string? _path;

    public static string Path => _path ??= Find();

    /// <summary>The path of a file or folder of the content, named with slashes.</summary>
    public static string At(string name) => System.IO.Path.Combine(Path, name);

    private static string Find()
    {
        string beside = System.IO.Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside))
            return beside;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string built = System.IO.Path.Combine(folder.FullName, "artifacts", "content");
            if (Directory.Exists(built))
                return built;
        }
        throw new DirectoryNotFoundException($"The game's content is missing: there is no folder {beside}. Build or install the game again.");
    }
}

namespace Orvane.Glenmark.DLC;

public static class PathUtil
{
    /// <summary>Empty parts are left out; without any part there is no path.</summary>
    public static string? Combine(params string[] paths) => paths.Length == 0 ? null : Path.Combine(paths);

    /// <summary>The same where this machine's own separator would be wrong, as in an archive.</summary>
    public static string? CombineWithExplicitSeparator(char separator, params string[] paths) =>
        paths.Length == 0 ? null : string.Join(separator, paths.Where(static (part, place) => place == 0 || part != ""));

    /// <summary>
    /// The path names something in the folder that it is joined to, or below. Paths come with content from outside: one that begins at a
    /// root or a drive, or climbs, could reach any file of the player.
    /// </summary>
    public static bool StaysInside(string path)
    {
        if (path.AsSpan().ContainsAny(':', '\0') || path.StartsWith('/') || path.StartsWith('\\')) return false;
        foreach (var part in path.AsSpan().SplitAny('/', '\\'))
            if (path.AsSpan(part) is "..") return false;
        return true;
    }
}

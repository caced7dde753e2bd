using System.Globalization;

namespace Orvane.Glenmark.DLC;

public static class PathUtil
{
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

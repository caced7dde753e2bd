using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// Saved games under names, to be tried again and again: a player at level 40 with an empty purse, the evening before the fair. Each is a file beside the
/// player's own save. Whoever takes one up finds his own game among them as "before", until he goes back to it.
/// </summary>
public static partial class DebugBlobStore
{
    private const string Before = "before";
    private const string FolderDelimiter = "-_-";
    private const string End = ".json";

    private static string? Folder => UserFolder.At("snapshots");

    /// <summary>The latest first.</summary>
    public static IReadOnlyList<string> Names => Folder is not { } folder || !Directory.Exists(folder) ? [] :
    [
        .. new DirectoryInfo(folder)
            .GetFiles("*" + End)
            .OrderByDescending(static file => file.LastWriteTimeUtc)
            .ThenBy(static file => file.Name, StringComparer.Ordinal)
            .Select(static file => ConvertBlobNameFromDebug(Path.GetFileNameWithoutExtension(file.Name))),
    ];

    public static bool HasDebugBlob(string name) => Find(name) != null;

    /// <summary>False where nothing can be kept.</summary>
    public static bool SaveDebugBlob(string name)
    {
        if (PathOf(name) is not { } path || JXGameManager.Instance.OrNull() is not { } game) return false;
        UserFolder.Replace(path, Encoding.UTF8.GetBytes(Json.Serialize(game.GetUserBlobContents())!));
        return true;
    }

    public static bool DeleteDebugBlob(string name)
    {
        if (Find(name) is not { } path) return false;
        File.Delete(path);
        return true;
    }

    /// <summary>The game begins anew with it. False, and nothing changes, when there is none of that name or it can't be read.</summary>
    public static bool LoadDebugBlob(string name)
    {
        if (Find(name) is not { } path || Json.Deserialize(File.ReadAllText(path)) is not JsonMap { Count: > 0 } kept) return false;
        var own = PathOf(Before)!;
        if (!File.Exists(own)) SaveDebugBlob(Before); // who tries several in a row still comes back to his own
        JXGameManager.Instance!.DisableBlobSaveAndCloudSync();
        JXGameManager.DeleteUserBlob(kept);
        if (path == own) File.Delete(own);
        JXGameManager.Reload();
        return true;
    }

    /// <summary>A name that can be a file's, whatever somebody has typed.</summary>
    public static string ConvertBlobNameToDebug(string name) => Other().Replace(name, "").Trim(' ', '/').Replace("/", FolderDelimiter).Replace(' ', '_');

    public static string ConvertBlobNameFromDebug(string name) => name.Replace(FolderDelimiter, "/");

    private static string? PathOf(string name) =>
        Folder is { } folder && ConvertBlobNameToDebug(name) is { Length: > 0 } file ? Path.Combine(folder, file + End) : null;

    private static string? Find(string name) => PathOf(name) is { } path && File.Exists(path) ? path : null;

    [GeneratedRegex("[^-_/ 0-9A-Za-z]")]
    private static partial Regex Other();
}

namespace Orvane.Glenmark.DLC;

/// <summary>A folder of this machine. No path leads out of it.</summary>
public class StandardFileSystem : FileSystem
{
    /// <summary>A link can lead to any folder of the player, and whoever lists files may delete them.</summary>
    private static readonly EnumerationOptions _ownFiles = new() { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };

    private readonly int absoluteRootPathLength;

    /// <param name="rootPath">Without one it is the folder that the program was started in.</param>
    public StandardFileSystem(DlcFrameworkConfig config, string? rootPath, bool allowCreatingFolders) : base(config)
    {
        RootPath = string.IsNullOrEmpty(rootPath) ? Directory.GetCurrentDirectory() : rootPath;
        AllowCreatingFolders = allowCreatingFolders;
        absoluteRootPathLength = Path.TrimEndingDirectorySeparator(Path.GetFullPath(RootPath)).Length + 1;
    }

    public string RootPath { get; }
    public bool AllowCreatingFolders { get; }

    public override bool CanCreateFiles => true;
    public override bool CanDeleteFiles => true;
    public override bool CanListAllFiles => true;
    public override bool CanGetFreeDiskSpace => true;
    public override bool CanSeek => true;

    /// <exception cref="ArgumentException">The path leads out of the folder.</exception>
    public override string GetFullPath(string relativePath) =>
        PathUtil.StaysInside(relativePath)
            ? Path.Combine(RootPath, relativePath)
            : throw new ArgumentException($"The path leads out of {RootPath}: {relativePath}", nameof(relativePath));

    public override bool FileExists(string relativePath) => File.Exists(GetFullPath(relativePath));

    public override long GetFileLength(string relativePath) => new FileInfo(GetFullPath(relativePath)).Length;

    public override void DeleteFile(string relativePath) => File.Delete(GetFullPath(relativePath));

    /// <summary>Those of all folders below, too, named with slashes on every system, but no links. None while the folder itself isn't there yet.</summary>
    public override List<FileRef> ListAllFiles() =>
        Directory.Exists(RootPath)
            ? [.. Directory.GetFiles(Path.GetFullPath(RootPath), "*", _ownFiles)
                .Select(path => new FileRef(this, path[absoluteRootPathLength..].Replace(Path.DirectorySeparatorChar, '/')))]
            : [];

    public override long GetFreeDiskSpace()
    {
        var folder = new DirectoryInfo(Path.GetFullPath(RootPath));
        while (!folder.Exists && folder.Parent != null) folder = folder.Parent;
        return new DriveInfo(folder.FullName).AvailableFreeSpace;
    }

    public override Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare)
    {
        var path = GetFullPath(relativePath);
        if (AllowCreatingFolders && fileMode is FileMode.CreateNew or FileMode.Create or FileMode.OpenOrCreate)
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return new FileStream(path, fileMode, fileAccess, fileShare);
    }

    /// <summary>Whoever is cut off in the middle finds the old contents.</summary>
    public override void Replace(string relativePath, Action<Stream> write)
    {
        var path = GetFullPath(relativePath);
        var temporary = relativePath + ".new";
        try
        {
            using (var file = (FileStream)Open(temporary, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                write(file);
                file.Flush(flushToDisk: true);
            }

            UserFolder.TakePlace(GetFullPath(temporary), path);
        }
        catch
        {
            File.Delete(GetFullPath(temporary));
            throw;
        }
    }
}

using System.Text.RegularExpressions;

namespace Orvane.Glenmark.DLC;

/// <summary>The content that came with the program: a folder beside it, or one within the archive that the program is installed from.</summary>
public partial class StreamingAssetsFileSystem : FileSystem
{
    private readonly string prefix = "";
    private ZipFileSystem_Path? apkFS;
    private StandardFileSystem? standardFS;

    public StreamingAssetsFileSystem(DlcFrameworkConfig config, string rootPath) : base(config)
    {
        RootPath = rootPath;
        if (AndroidJarPathRegex().Match(rootPath) is { Success: true } archive)
        {
            config.Logger.Trace("StreamingAssetsFileSystem is using a ZipFileSystem: {0}", rootPath);
            apkFS = new ZipFileSystem_Path(config, archive.Groups["apkPath"].Value);
            prefix = archive.Groups["internalPath"].Value;
        }
        else
        {
            config.Logger.Trace("StreamingAssetsFileSystem is using a StandardFileSystem: {0}", rootPath);
            standardFS = new StandardFileSystem(config, rootPath, allowCreatingFolders: false);
        }
    }

    public string RootPath { get; }

    public override bool CanSeek => apkFS?.CanSeek ?? standardFS?.CanSeek ?? false;

    public override string GetFullPath(string relativePath) => standardFS?.GetFullPath(relativePath) ?? Path.Combine(RootPath, relativePath);

    public override bool FileExists(string relativePath) => Inner.FileExists(Within(relativePath));

    public override long GetFileLength(string relativePath) => Inner.GetFileLength(Within(relativePath));

    public override Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare)
    {
        if (fileMode != FileMode.Open || fileAccess != FileAccess.Read)
            throw new NotSupportedException("StreamingAssetsFileSystem only supports FileMode.Open, FileAccess.Read.");
        // nobody writes here, and another copy of the game may read the same file
        return Inner.Open(Within(relativePath), fileMode, fileAccess, fileShare | FileShare.Read);
    }

    public override void DeleteFile(string relativePath) => throw new NotSupportedException("Deleting files from StreamingAssets is not supported.");

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            apkFS?.Dispose();
            standardFS?.Dispose();
            (apkFS, standardFS) = (null, null);
        }

        base.Dispose(disposing);
    }

    private FileSystem Inner => apkFS ?? (FileSystem?)standardFS ?? throw new ObjectDisposedException(nameof(StreamingAssetsFileSystem));

    private string Within(string relativePath) => prefix == "" ? relativePath : PathUtil.CombineWithExplicitSeparator('/', prefix, relativePath)!;

    [GeneratedRegex("jar:file://(?<apkPath>.*?)!/(?<internalPath>.*)")]
    private static partial Regex AndroidJarPathRegex();
}

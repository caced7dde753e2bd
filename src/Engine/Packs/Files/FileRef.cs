using System.Diagnostics.CodeAnalysis;

namespace Orvane.Glenmark.DLC;

/// <summary>A file of one file system, whether it exists or not. Two are equal when their full paths are.</summary>
public sealed class FileRef : IEquatable<FileRef>
{
    public FileRef(FileSystem fileSystem, string path)
    {
        ArgumentNullException.ThrowIfNull(fileSystem);
        ArgumentNullException.ThrowIfNull(path);
        (FileSystem, Path, FullPath) = (fileSystem, path, fileSystem.GetFullPath(path));
    }

    public FileSystem FileSystem { get; }

    /// <summary>Within its file system.</summary>
    public string Path { get; }

    public string FullPath { get; }

    public bool Exists => FileSystem.FileExists(Path);

    public long Length => FileSystem.GetFileLength(Path);

    public static bool operator ==(FileRef? a, FileRef? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(FileRef? a, FileRef? b) => !(a == b);

    /// <summary>A file anywhere on this machine.</summary>
    public static FileRef To(string path) =>
        new(
            new StandardFileSystem(new DlcFrameworkConfig(), System.IO.Path.GetDirectoryName(path), allowCreatingFolders: false),
            System.IO.Path.GetFileName(path));

    public void Delete() => FileSystem.DeleteFile(Path);

    public Stream Open(FileMode fileMode, FileAccess fileAccess, FileShare fileShare) => FileSystem.Open(Path, fileMode, fileAccess, fileShare);

    /// <param name="most">So many bytes, or it fails: nobody knows how long a file is that comes from outside.</param>
    public void CopyTo(FileRef destination, StreamCopyArgs streamCopyArgs, long most = long.MaxValue)
    {
        using var source = Open(FileMode.Open, FileAccess.Read, FileShare.None);
        destination.FileSystem.Replace(destination.Path, stream => StreamUtil.Copy(source, stream, streamCopyArgs, most));
    }

    public bool Equals([NotNullWhen(true)] FileRef? other) => other is not null && FullPath == other.FullPath;
    public override bool Equals([NotNullWhen(true)] object? other) => Equals(other as FileRef);
    public override int GetHashCode() => FullPath.GetHashCode();
    public override string ToString() => FullPath;
}

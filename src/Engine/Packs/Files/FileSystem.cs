using Orvane.Core.Tasks;

namespace Orvane.Glenmark.DLC;

/// <summary>A place that holds files under relative paths: a folder, the content beside the program, an archive, a server.</summary>
public abstract class FileSystem : Disposable
{
    protected FileSystem(DlcFrameworkConfig config)
    {
        ArgumentNullException.ThrowIfNull(config);
        Config = config;
    }

    public DlcFrameworkConfig Config { get; }

    public virtual bool CanCreateFiles => false;
    public virtual bool CanDeleteFiles => false;
    public virtual bool CanListAllFiles => false;
    public virtual bool CanGetFreeDiskSpace => false;

    /// <summary>A file can be read from any place in it.</summary>
    public virtual bool CanSeek => false;

    protected bool IsDisposed { get; private set; }

    public virtual void DeleteFile(string relativePath) => throw new NotSupportedException();
    public abstract bool FileExists(string relativePath);
    public abstract long GetFileLength(string relativePath);
    public virtual List<FileRef> ListAllFiles() => throw new NotSupportedException();

    /// <summary>The file's whole name, by which it is compared and logged.</summary>
    public abstract string GetFullPath(string relativePath);

    public virtual long GetFreeDiskSpace() => throw new NotSupportedException();
    public abstract Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare);

    /// <summary>Gives a file new contents.</summary>
    public virtual void Replace(string relativePath, Action<Stream> write)
    {
        using var stream = Open(relativePath, FileMode.Create, FileAccess.Write, FileShare.None);
        write(stream);
    }

    protected override void Dispose(bool disposing) => IsDisposed = true;
}

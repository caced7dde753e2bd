namespace Orvane.Core.Util;

/// <summary>The few file operations that storage code needs, so that a test can stand in for the disk.</summary>
public interface IFileSystem
{
    IDirectory Directory { get; }
    IFile File { get; }
    IFileStreamWrapper FileStream(string path, FileMode mode, FileAccess access, FileShare share);
}

public interface IDirectory
{
    /// <summary>The full paths of the files in a directory.</summary>
    string[] GetFiles(string path);

    void CreateDirectory(string path);
    bool Exists(string path);

    /// <summary>Deletes the directory with all that it holds.</summary>
    void Delete(string path);
}

public interface IFile
{
    bool Exists(string path);
    void Delete(string path);
    void SetAttributes(string path, FileAttributes attributes);
}

public interface IFileStreamWrapper : IDisposable
{
    Stream Stream { get; }

    /// <summary>Writes out what is buffered; on request until it has reached the disk itself.</summary>
    void Flush(bool toDisk);
}

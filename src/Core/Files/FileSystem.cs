namespace Orvane.Core.Util;

/// <summary>The machine's own file system.</summary>
public sealed class FileSystem : IFileSystem
{
    public IDirectory Directory { get; } = new Directories();
    public IFile File { get; } = new Files();

    public IFileStreamWrapper FileStream(string path, FileMode mode, FileAccess access, FileShare share) =>
        new Wrapper(new FileStream(path, mode, access, share));

    private sealed class Directories : IDirectory
    {
        public string[] GetFiles(string path) => System.IO.Directory.GetFiles(Path.GetFullPath(path));
        public void CreateDirectory(string path) => System.IO.Directory.CreateDirectory(path);
        public bool Exists(string path) => System.IO.Directory.Exists(path);
        public void Delete(string path) => System.IO.Directory.Delete(path, recursive: true);
    }

    private sealed class Files : IFile
    {
        public bool Exists(string path) => System.IO.File.Exists(path);
        public void Delete(string path) => System.IO.File.Delete(path);
        public void SetAttributes(string path, FileAttributes attributes) => System.IO.File.SetAttributes(path, attributes);
    }

    private sealed class Wrapper(FileStream stream) : IFileStreamWrapper
    {
        public Stream Stream => stream;
        public void Flush(bool toDisk) => stream.Flush(toDisk);
        public void Dispose() => stream.Dispose();
    }
}

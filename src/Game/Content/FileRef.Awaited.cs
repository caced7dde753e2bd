/// <summary>A file that the content brought.</summary>
public class FileRef(string path)
{
    public string Path { get; } = path;
    public string FullPath => Path;
    public Stream Open(FileMode mode, FileAccess access, FileShare share) => new FileStream(Path, mode, access, share);
}

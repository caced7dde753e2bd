namespace Orvane.Glenmark.DLC;

/// <summary>One file of the content. Its copies are named by what they hold, so that two versions can lie side by side.</summary>
public class ManifestFile
{
    /// <summary>In what a bundle says of itself: the names of its pictures.</summary>
    public const string Pictures = "pictures";

    private const int ShortNameLength = 15;

    public ManifestFile()
    {
    }

    public ManifestFile(ManifestFile other)
    {
        (Path, Meta, Compress, PublishLocation, LoadableFromStreamingAssets) =
            (other.Path, other.Meta, other.Compress, other.PublishLocation, other.LoadableFromStreamingAssets);
        (Hash, Size, CompressedHash, CompressedSize) = (other.Hash, other.Size, other.CompressedHash, other.CompressedSize);
    }

    /// <summary>With slashes, within the content.</summary>
    public string? Path { get; set; }

    /// <summary>What the content system that owns the file wants to know about it.</summary>
    public object? Meta { get; set; }

    public bool Compress { get; set; }
    public PublishLocation PublishLocation { get; set; }

    /// <summary>It may be used where it lies beside the program.</summary>
    public bool LoadableFromStreamingAssets { get; set; }

    public string? Hash { get; set; }
    public long Size { get; set; }
    public string? CompressedHash { get; set; }
    public long CompressedSize { get; set; }

    /// <summary>A package of texts.</summary>
    public bool IsLoc => EndsWith(".bytes");

    /// <summary>A file of the game's database.</summary>
    public bool IsProtoDB => EndsWith(".protodb");

    public bool IsBundle => EndsWith(".bundle");
    public bool IsObsolete => PublishLocation == PublishLocation.Obsolete;
    public string HashedPath => MakeHashedPath(Compress ? CompressedHash : Hash);

    /// <summary>For lines of the log.</summary>
    public string ShortName =>
        IsLoc && Path!.IndexOf(DLCConsts.kScopeSeparator, StringComparison.Ordinal) is >= 0 and var scope
            ? $"{Path[..scope]}_*_{PathEnding(ShortNameLength)}"
            : PathEnding(ShortNameLength);

    /// <summary>The path with the hash before its extension.</summary>
    public static string MakeHashedPath(string? path, string? hash)
    {
        ArgumentNullException.ThrowIfNull(hash);
        path ??= "";
        var dot = path.LastIndexOf('.');
        if (dot <= path.AsSpan().LastIndexOfAny('/', '\\')) dot = path.Length;
        return $"{path.AsSpan(0, dot)}_{hash}{path.AsSpan(dot)}";
    }

    public string MakeHashedPath(string? hash) => MakeHashedPath(Path, hash);

    public FileRef? MakeUncompressedFileRef(FileSystem? fileSystem) => Make(fileSystem, Hash);

    public FileRef? MakeCompressedFileRef(FileSystem? fileSystem) => Make(fileSystem, CompressedHash);

    /// <summary>As the file is published.</summary>
    public FileRef? MakeCompressedOrUncompressedFileRef(FileSystem? fileSystem) =>
        fileSystem == null ? null : new FileRef(fileSystem, MakeHashedPath(CompressedHash ?? Hash));

    /// <summary>It is the same file of the content, whatever it holds.</summary>
    public bool IsEqualTo(ManifestFile? rhs) => rhs != null && Path == rhs.Path && PublishLocation == rhs.PublishLocation && Compress == rhs.Compress;

    public string PathEnding(int size) => Path == null ? "" : Path[Math.Max(0, Path.Length - size)..];

    private FileRef? Make(FileSystem? fileSystem, string? hash) => fileSystem == null || hash == null ? null : new FileRef(fileSystem, MakeHashedPath(hash));

    private bool EndsWith(string extension) => Path?.EndsWith(extension, StringComparison.Ordinal) == true;
}

namespace Orvane.Glenmark.DLC;

public static class ManifestSerializationKeys
{
    public const string BuildTime = "buildTime";
    public const string AppVersion = "appVersion";
    public const string Hash = "hash";
    public const string Meta = "meta";
    public const string Groups = "groups";
    public const string Name = "name";
    public const string Files = "files";
    public const string Path = "path";
    public const string PublishLocation = "publishLocation";
    public const string Compress = "compress";
    public const string LoadableFromStreamingAssets = "loadableFromStreamingAssets";
    public const string Size = "size";
    public const string CompressedHash = "chash";
    public const string CompressedSize = "csize";
}

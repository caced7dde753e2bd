using System.IO.Compression;
using System.Text;

namespace Orvane.Glenmark.DLC;

/// <summary>Manifests as files: packed into an archive, or as plain text for tools.</summary>
public static class ManifestUtil
{
    /// <summary>Of a packed one, before anybody has looked into it.</summary>
    public const int MostBytes = 16 << 20;

    /// <param name="fileStream">It must support seeking, and stays open.</param>
    public static Manifest LoadFromZip(DlcFrameworkConfig config, Stream fileStream, bool validateHash)
    {
        using var archive = new ZipFileSystem_Stream(config, fileStream, disposeInnerStream: false);
        using var stream = archive.Open(Manifest.kDefaultInputFilename, FileMode.Open, FileAccess.Read, FileShare.Read);
        return ManifestDeserializer.Deserialize(StreamUtil.ReadText(stream), validateHash);
    }

    public static void SaveToZip(Manifest manifest, Stream fileStream)
    {
        using var archive = new ZipArchive(fileStream, ZipArchiveMode.Create, leaveOpen: true);
        var entry = archive.CreateEntry(Manifest.kDefaultInputFilename);
        entry.LastWriteTime = new DateTime(1980, 1, 1); // the same manifest gives the same bytes
        using var writer = new StreamWriter(entry.Open(), Encoding.UTF8);
        writer.Write(ManifestSerializer.Serialize(manifest, humanReadable: false, computeAndEmbedHash: true, out _));
    }

    public static Manifest LoadFromDiskZipped(DlcFrameworkConfig config, string path, bool validateHash) => Try("Failed to load manifest from disk: ", () =>
    {
        using var stream = In(config, path, allowCreatingFolders: false).Open(Path.GetFileName(path), FileMode.Open, FileAccess.Read, FileShare.Read);
        return LoadFromZip(config, stream, validateHash);
    });

    /// <summary>The file must not exist yet.</summary>
    public static void SaveToDiskZipped(DlcFrameworkConfig config, Manifest manifest, string path) => Try("Failed to save manifest to disk: ", () =>
    {
        using var stream = In(config, path, allowCreatingFolders: true).Open(Path.GetFileName(path), FileMode.CreateNew, FileAccess.Write, FileShare.None);
        SaveToZip(manifest, stream);
        return manifest;
    });

    /// <summary>The file must not exist yet.</summary>
    public static void SaveToDiskRaw(Manifest manifest, string path, bool humanReadable, bool computeAndEmbedHash, DlcFrameworkConfig? config = null) =>
        Try("Failed to save raw manifest to disk: ", () =>
        {
            using var stream = In(config ?? new(), path, allowCreatingFolders: true)
                .Open(Path.GetFileName(path), FileMode.CreateNew, FileAccess.Write, FileShare.None);
            stream.Write(Encoding.UTF8.GetBytes(ManifestSerializer.Serialize(manifest, humanReadable, computeAndEmbedHash, out _)));
            return manifest;
        });

    public static Manifest LoadFromDiskRaw(string path, bool validateHash, DlcFrameworkConfig? config = null) => Try(
        "Failed to load raw manifest from disk: ",
        () =>
        {
            using var stream = In(config ?? new(), path, allowCreatingFolders: false)
                .Open(Path.GetFileName(path), FileMode.Open, FileAccess.Read, FileShare.Read);
            return ManifestDeserializer.Deserialize(StreamUtil.ReadText(stream), validateHash);
        });

    private static StandardFileSystem In(DlcFrameworkConfig config, string path, bool allowCreatingFolders) =>
        new(config, Path.GetDirectoryName(path), allowCreatingFolders);

    private static Manifest Try(string failure, Func<Manifest> work)
    {
        try
        {
            return work();
        }
        catch (Exception error)
        {
            throw new IOException(failure + error.Message, error);
        }
    }
}

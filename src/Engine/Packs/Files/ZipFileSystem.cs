using System.IO.Compression;

namespace Orvane.Glenmark.DLC;

/// <summary>The files of a zip archive, by the names that stand in it. They can only be read, each from its beginning.</summary>
public abstract class ZipFileSystem(DlcFrameworkConfig config) : FileSystem(config)
{
    private readonly Lock entriesLock = new();
    private Dictionary<string, Entry>? entries;

    public override string GetFullPath(string relativePath) => $"zip://{relativePath}";

    public override bool FileExists(string relativePath) => ReadEntries().ContainsKey(relativePath);

    public override long GetFileLength(string relativePath) =>
        ReadEntries().TryGetValue(relativePath, out var entry)
            ? entry.UncompressedSize
            : throw new IOException($"Cannot get file length: {GetFullPath(relativePath)}; it does not exist.");

    /// <summary>The archive is held open as long as the stream.</summary>
    public override Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare)
    {
        if (fileMode != FileMode.Open || fileAccess != FileAccess.Read)
            throw new NotSupportedException("ZipFileSystem only supports FileMode.Open, FileAccess.Read.");
        if (!FileExists(relativePath)) throw Missing(relativePath);
        var stream = AcquireZipStream();
        ZipArchive? archive = null;
        try
        {
            archive = new ZipArchive(stream, ZipArchiveMode.Read, leaveOpen: true);
            var entry = archive.GetEntry(relativePath) ?? throw Missing(relativePath);
            return new ZipEntryReaderStream(entry.Open(), () =>
            {
                archive.Dispose();
                ReleaseZipStream(stream);
            });
        }
        catch
        {
            archive?.Dispose();
            ReleaseZipStream(stream);
            throw;
        }
    }

    /// <summary>A stream over the whole archive, at its beginning.</summary>
    protected abstract Stream AcquireZipStream();

    protected abstract void ReleaseZipStream(Stream stream);

    private static FileNotFoundException Missing(string relativePath) => new("File not found in ZIP file.", relativePath);

    private Dictionary<string, Entry> ReadEntries()
    {
        lock (entriesLock)
        {
            if (entries != null) return entries;
            var stream = AcquireZipStream();
            try
            {
                using var archive = new ZipArchive(stream, ZipArchiveMode.Read, leaveOpen: true);
                var found = new Dictionary<string, Entry>();
                foreach (var entry in archive.Entries) found[entry.FullName] = new(entry.Length);
                return entries = found;
            }
            finally
            {
                ReleaseZipStream(stream);
            }
        }
    }

    private readonly record struct Entry(long UncompressedSize);
}

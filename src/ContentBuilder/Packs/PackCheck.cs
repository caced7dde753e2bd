using Orvane.Glenmark.DLC;

namespace ContentBuilder.Packs;

/// <summary>Reads packs as a player's game will when they are fetched, and keeps nothing of them.</summary>
public static class PackCheck
{
    /// <param name="folder">Update of a player, or content of a server.</param>
    /// <returns>A sentence for whoever publishes them.</returns>
    /// <exception cref="ContentException">Names the files with which no game would take the release.</exception>
    public static string Check(string folder)
    {
        var config = new DlcFrameworkConfig();
        Manifest manifest;
        try
        {
            manifest = ManifestUtil.LoadFromDiskZipped(config, Path.Combine(Path.GetFullPath(folder), Manifest.kDefaultOutputFilename), validateHash: true);
        }
        catch (IOException error)
        {
            throw new ContentException(folder, error.Message);
        }

        var published = new StandardFileSystem(config, Path.GetFullPath(folder), allowCreatingFolders: false);
        ManifestFile[] files = [.. manifest.AllFiles(Manifest.FileFilters.DownloadableAndClient)];
        ContentException[] faults =
            [.. files.Select(file => FindFault(config, file, file.MakeCompressedOrUncompressedFileRef(published)!)).OfType<ContentException>()];
        return faults.Length == 0
            ? $"Release {manifest.BuildTime} is whole: {files.Length} files for version {manifest.AppVersion} of the game."
            : throw new ContentException(faults);
    }

    private static ContentException? FindFault(DlcFrameworkConfig config, ManifestFile file, FileRef place)
    {
        if (!place.Exists) return new(place.FullPath, "the list names it, and it isn't there: copy all packs");
        using var pipeline = new VerifyOnlyPipeline(config, (file.CompressedHash ?? file.Hash)!, file.CompressedHash == null ? file.Size : file.CompressedSize);
        using var stream = place.Open(FileMode.Open, FileAccess.Read, FileShare.Read);
        StreamUtil.Copy(stream, pipeline, StreamCopyArgs.Default);
        return pipeline.HasValidHash ? null : new(place.FullPath, "it is damaged, or not yet copied as a whole");
    }
}

/*
 * Clears a file system of the files that aren't in a keep set. FilesToKeep is filled first,
 * directly or from manifests; DeleteAllFilesNotInFilesToKeep then lists the file system and
 * deletes what the set lacks. With an empty set, that is every file listed.
 */
namespace Orvane.Glenmark.DLC;

/// <summary>Deletes what nobody needs any more.</summary>
public class BulkFileDeleter(DlcFrameworkConfig config, FileSystem fileSystem)
{
    public DlcFrameworkConfig Config { get; } = config;
    public FileSystem FileSystem { get; } = fileSystem;

    /// <summary>A file that can't be deleted, for instance because it is in use, stays.</summary>
    public bool IgnoreDeleteExceptions { get; set; } = true;

    /// <summary>
    /// Matches by FileRef equality, so by full path: a file added through another file system
    /// object counts if the path text is the same.
    /// </summary>
    public HashSet<FileRef> FilesToKeep { get; } = [];

    public void KeepAllFilesInManifests(params IEnumerable<Manifest> manifests)
    {
        foreach (var file in manifests.SelectMany(static manifest => manifest.AllFiles()))
        {
            // A manifest file may have an uncompressed form, a compressed one, or both; a null
            // form adds nothing.
            if (file.MakeUncompressedFileRef(FileSystem) is { } uncompressed) FilesToKeep.Add(uncompressed);
            if (file.MakeCompressedFileRef(FileSystem) is { } compressed) FilesToKeep.Add(compressed);
        }
    }

    public void DeleteAllFilesNotInFilesToKeep()
    {
        foreach (var file in FileSystem.ListAllFiles())
        {
            if (FilesToKeep.Contains(file))
            {
                Config.Logger.Trace("DeleteAllFilesNotInFilesToKeep: FilesToKeep contains {0}; skipping it.", file);
                continue;
            }

            try
            {
                file.Delete();
            }
            catch when (IgnoreDeleteExceptions)
            {
            }
        }
    }
}

namespace Orvane.Glenmark.DLC;

/// <summary>
/// Finds the manifest to go by: the newest of the first choices, else the first good one of the others. A choice that is missing, damaged
/// or made for another version of the program is passed over.
/// </summary>
public abstract class ManifestLoader
{
    private FileRef? _inTempFile;
    private string? _keptHash;

    protected ManifestLoader(DlcFrameworkConfig config, FileRef persistentFileRef, FileRef tempFileRef)
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(persistentFileRef);
        ArgumentNullException.ThrowIfNull(tempFileRef);
        if (!tempFileRef.FileSystem.CanSeek) throw new ArgumentException("tempFileRef's FileSystem must support seeking!");
        (Config, PersistentFileRef, TempFileRef, PrimaryFileRefs) = (config, persistentFileRef, tempFileRef, [persistentFileRef]);
    }

    public DlcFrameworkConfig Config { get; }

    /// <summary>Where the chosen one is kept for the next start.</summary>
    public FileRef PersistentFileRef { get; }

    /// <summary>What can't be read in its place is copied here first.</summary>
    public FileRef TempFileRef { get; }

    public List<FileRef> PrimaryFileRefs { get; }
    public List<FileRef> FallbackFileRefs { get; } = [];

    /// <summary>When set, only a manifest for exactly this version will do.</summary>
    public string? RequireManifestAppVersion { get; set; }

    /// <summary>Why choices of the last load couldn't be read.</summary>
    public List<Exception> Exceptions { get; } = [];

    /// <param name="fileRef">The choice that the manifest came from.</param>
    /// <returns>Null when no choice will do.</returns>
    public virtual Manifest? Load(bool copyToPersistentDataPath, out FileRef? fileRef, StreamCopyArgs streamCopyArgs)
    {
        Exceptions.Clear();
        _keptHash = null;
        try
        {
            var manifest = LoadBestManifest(PrimaryFileRefs, out fileRef, out var fileToCopy, streamCopyArgs);
            if (manifest == null)
            {
                Config.Logger.Warn("No primary manifests could be loaded.  Trying fallbacks.");
                manifest = LoadFirstManifest(FallbackFileRefs, out fileRef, out fileToCopy, streamCopyArgs);
            }

            if (manifest == null) Config.Logger.Error("No manifests could be loaded!");
            else if (copyToPersistentDataPath && fileToCopy != null && fileRef != PersistentFileRef && manifest.Hash != _keptHash)
            {
                if (fileToCopy == TempFileRef && _inTempFile != fileRef) fileToCopy = fileRef!; // a later choice has been read there since
                Config.Logger.Trace("Copying manifest {0} to persistent location: {1}", fileToCopy, PersistentFileRef);
                fileToCopy.CopyTo(PersistentFileRef, streamCopyArgs);
            }

            return manifest;
        }
        finally
        {
            CleanupTempFile();
        }
    }

    public virtual Manifest? LoadBestManifest(
        List<FileRef> fileRefs, out FileRef? bestFileRef, out FileRef? fileToCopyToPersistentPath, StreamCopyArgs streamCopyArgs)
    {
        (bestFileRef, fileToCopyToPersistentPath) = (null, null);
        Manifest? best = null;
        foreach (var fileRef in fileRefs)
        {
            if (LoadManifest(fileRef, out var loadRef, streamCopyArgs) is not { } manifest || ChooseBestManifest(best, manifest) != manifest) continue;
            (best, bestFileRef, fileToCopyToPersistentPath) = (manifest, fileRef, loadRef);
        }

        if (bestFileRef != null) Config.Logger.Trace("Best manifest: {0}", bestFileRef);
        return best;
    }

    public virtual Manifest? LoadFirstManifest(
        List<FileRef> fileRefs, out FileRef? fileRef, out FileRef? fileToCopyToPersistentPath, StreamCopyArgs streamCopyArgs)
    {
        foreach (var choice in fileRefs)
        {
            if (LoadManifest(choice, out var loadRef, streamCopyArgs) is not { } manifest) continue;
            Config.Logger.Trace("Manifest {0} successfully loaded.", choice);
            (fileRef, fileToCopyToPersistentPath) = (choice, loadRef);
            return manifest;
        }

        (fileRef, fileToCopyToPersistentPath) = (null, null);
        return null;
    }

    /// <summary>Of two from the same time it is the second.</summary>
    public virtual Manifest? ChooseBestManifest(Manifest? a, Manifest? b) => b == null || a?.BuildTime > b.BuildTime ? a : b;

    /// <param name="loadRef">The file that was read: the choice itself, or its copy.</param>
    public virtual Manifest? LoadManifest(FileRef? originalRef, out FileRef? loadRef, StreamCopyArgs streamCopyArgs)
    {
        loadRef = originalRef;
        if (originalRef == null) return null;
        if (!originalRef.Exists)
        {
            Config.Logger.Trace("Manifest does not exist: {0}", originalRef);
            return null;
        }

        Config.Logger.Trace("Attempting to load {0}", originalRef);
        if (originalRef.FileSystem == Config.CdnFileSystem || !originalRef.FileSystem.CanSeek)
        {
            Config.Logger.Trace("Copying manifest {0} to temp location: {1}", originalRef, TempFileRef);
            originalRef.CopyTo(TempFileRef, streamCopyArgs, ManifestUtil.MostBytes);
            loadRef = TempFileRef;
            _inTempFile = originalRef;
        }

        if (ReadManifestFile(originalRef, loadRef!) is { } manifest && CanUseManifest(manifest))
        {
            if (originalRef == PersistentFileRef) _keptHash = manifest.Hash; // the same again needn't be written at each start
            return manifest;
        }

        Config.Logger.Trace("CanUseManifest({0}) is false; skipping this manifest.", originalRef);
        return null;
    }

    public virtual Manifest? ReadManifestFile(FileRef originalRef, FileRef loadRef) =>
        Read(originalRef, loadRef, stream => ManifestUtil.LoadFromZip(Config, stream, validateHash: true));

    public virtual bool CanUseManifest(Manifest manifest) =>
        string.IsNullOrEmpty(RequireManifestAppVersion) || manifest.AppVersion == RequireManifestAppVersion;

    public virtual void CleanupTempFile()
    {
        try
        {
            if (!TempFileRef.Exists) return;
            Config.Logger.Trace("Deleting temp manifest file {0}.", TempFileRef);
            TempFileRef.Delete();
        }
        catch (Exception error)
        {
            Config.Logger.Error("Manifest loader failed to clean up its temp manifest file; {0}", error);
        }
    }

    protected Manifest? Read(FileRef originalRef, FileRef loadRef, Func<Stream, Manifest> read)
    {
        try
        {
            using var stream = loadRef.Open(FileMode.Open, FileAccess.Read, FileShare.Read); // a second game may start at the same moment
            return read(stream);
        }
        catch (Exception error)
        {
            Exceptions.Add(new IOException($"Failed to load manifest: {originalRef}\n{error.Message}", error));
            return null;
        }
    }
}

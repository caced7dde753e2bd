using System.Collections;
using System.Text;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>Takes fetched files into the game. What neither it nor the database nor the texts know is the business of the file's own system.</summary>
public static class DLCFileLoader
{
    /// <summary>The word for a bundle that is damaged.</summary>
    public const string Unreadable = "BundleLoad Failed";

    /// <summary>What bundles have been loaded, for whoever looks into a dump.</summary>
    private static StringBuilder LoadedFilePaths { get; set; } = new();

    /// <param name="result">Whether the file is in the game now, or will be when its reader starts.</param>
    /// <param name="failureMsg">A word on why not.</param>
    public static IEnumerator LoadFile(BatchEntry? batchEntry, Ref<bool> result, Ref<string>? failureMsg = null)
    {
        if (batchEntry is not { LoadableFileRef: { FullPath: not "" } loadable, File.Path: { } path })
        {
            result.Value = true;
            yield break;
        }

        switch (path.LastIndexOf('.') is >= 0 and var dot ? path[dot..] : "")
        {
            case ".bundle":
                var isLoaded = new Ref<bool>();
                var loading = JXAssetManager.LoadBundle(loadable.FullPath, isLoaded, batchEntry.File.Size);
                LoadedFilePaths.Append($"Loading Asset Bundle - Name {path}, Size - {batchEntry.File.Size} from ManifestGroup - {batchEntry.Group.Name}.");
                while (loading.MoveNext()) yield return loading.Current;
                if (!isLoaded.Value) Fail(Unreadable, "Bundle Loading Failed");
                else result.Value = true;
                break;
            case ".bytes" when !Batch.CanSkipLocFile(path):
                Queue(QLocManager.Loaded, QLocManager.LocPaths, "LocManager Loaded", nameof(QLocManager));
                break;
            case ".protodb":
                Queue(GameProtoDatabase.Loaded, GameProtoDatabase.ProtoDBFiles, "ProtoDB Loaded", nameof(GameProtoDatabase));
                break;
            default:
                result.Value = true;
                break;
        }

        // Both read their files when they start, and no others after that.
        void Queue(bool hasStarted, List<FileRef> files, string failure, string reader)
        {
            if (hasStarted && !files.Contains(loadable))
            {
                Fail(failure, reader + " Loading Failed");
                return;
            }

            if (hasStarted) Report(reader + " Restart Avoided");
            else files.Add(loadable);
            result.Value = true;
        }

        void Fail(string failure, string report)
        {
            if (failureMsg != null) failureMsg.Value = failure;
            Report(report);
            result.Value = false;
        }

        void Report(string what) => JXDebugLog.SplunkLog($"DLC: {what} {loadable.FullPath}, {path}", JXDebugLog.ErrorType.DLCSystem);
    }

    /// <summary>Data and texts that nobody has read yet are read no more: other ones take their place.</summary>
    public static void Forget(BatchEntry entry)
    {
        if (entry.LoadableFileRef is not { } file) return;
        if (!GameProtoDatabase.Loaded) GameProtoDatabase.ProtoDBFiles.Remove(file);
        if (!QLocManager.Loaded) QLocManager.LocPaths.Remove(file);
    }

    /// <summary>The file, and all that its group needs, are here or beside the program. Only names and sizes are looked at.</summary>
    /// <param name="fileLoadableCache">Answers of earlier calls; the caller keeps them.</param>
    public static bool CheckIfFileIsLoadableWithoutDownload(
        DlcFrameworkConfig config, ManifestGroup group, ManifestFile file, Dictionary<ManifestFile, bool> fileLoadableCache)
    {
        if (IsNotNeeded(file)) return true;
        using var batch = new Batch(config, "CheckForLoadableFileBatch");
        if (file.IsLoc) batch.AddFile(group, file);
        else batch.AddFileAndDependencies(group, file);
        foreach (var entry in batch.Entries)
        {
            if (IsNotNeeded(entry.File)) continue;
            if (!fileLoadableCache.TryGetValue(entry.File, out var isLoadable))
                fileLoadableCache[entry.File] = isLoadable = entry.StreamingAssetsFileRef is { Exists: true }
                    || entry.UncompressedFileRef is { Exists: true } local && local.Length == entry.File.Size;
            if (!isLoadable) return false;
        }

        return true;
    }

    private static bool IsNotNeeded(ManifestFile file) => file.IsObsolete || Batch.CanSkipLocFile(file);
}

using Orvane.Core.JsonUtil;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>
/// Pictures that came later than the program. Whoever wants to show one needn't know that, nor whether its bundle has been loaded already: it is enough that it
/// lies on this machine. If it doesn't, it is fetched, and is there when he looks again.
/// </summary>
public sealed partial class DLCSystemCoordinator
{
    private Manifest? _indexed;

    /// <summary>In which bundle each is, and whether that has been asked for.</summary>
    private Dictionary<string, (ManifestGroup Group, ManifestFile File)> _bundleOfPicture = [];

    private readonly HashSet<ManifestFile> _askedFor = [];

    private Picture? FindPicture(string name)
    {
        if (Config?.Manifest is not { } manifest) return null;
        if (manifest != _indexed) (_indexed, _bundleOfPicture) = (manifest, Index(manifest));
        if (!_bundleOfPicture.TryGetValue(name, out var bundle) || PlaceOf(bundle.File) is not { } place) return null;
        Picture? picture = null;
        if (FetchThread.TryUse(place, () => picture = JXAssetManager.ReadBundle(place)?.FindPicture(name)) && picture == null)
            _bundleOfPicture.Remove(name); // damaged: it isn't tried with each frame
        return picture;
    }

    private bool IsPictureComing(string name)
    {
        if (!_bundleOfPicture.TryGetValue(name, out var bundle)) return false;
        if (_askedFor.Add(bundle.File))
        {
            var batch = new Batch(Config!, "Pictures") { Priority = kBatchMediumPriority };
            batch.AddFile(bundle.Group, bundle.File);
            batchPrioritizationSystem!.AddBatch(batch);
        }

        return true;
    }

    private FileRef? PlaceOf(ManifestFile file) => BatchEntry.GetFirstFileRefThatExists(
        file.MakeUncompressedFileRef(Config!.StreamingAssetsFileSystem), file.MakeUncompressedFileRef(Config.PersistentDataFileSystem)) is { } place
        && place.Length == file.Size ? place : null;

    private static Dictionary<string, (ManifestGroup Group, ManifestFile File)> Index(Manifest manifest)
    {
        var found = new Dictionary<string, (ManifestGroup, ManifestFile)>();
        foreach (var group in manifest.Groups ?? [])
            foreach (var file in group.Files ?? [])
                if (file is { IsBundle: true, Meta: JsonMap meta } && meta.GetValueOrDefault(Orvane.Glenmark.DLC.ManifestFile.Pictures) is JsonList names)
                    foreach (var name in names.OfType<string>()) found.TryAdd(name, (group, file));
        return found;
    }
}

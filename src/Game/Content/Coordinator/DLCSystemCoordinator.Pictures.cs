using Orvane.Core.JsonUtil;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>
/// Pictures that came later than the program. Whoever wants to show one needn't know that, nor whether its bundle has been loaded already: it is enough that it
/// lies on this machine.
/// </summary>
public sealed partial class DLCSystemCoordinator
{
    private Manifest? _indexed;

    /// <summary>In which bundle each is.</summary>
    private Dictionary<string, ManifestFile> _bundleOfPicture = [];

    private Picture? FindPicture(string name)
    {
        if (Config?.Manifest is not { } manifest) return null;
        if (manifest != _indexed) (_indexed, _bundleOfPicture) = (manifest, Index(manifest));
        if (!_bundleOfPicture.TryGetValue(name, out var file) || PlaceOf(file) is not { } place) return null;
        if (JXAssetManager.ReadBundle(place.FullPath, file.Size)?.FindPicture(name) is { } picture) return picture;
        _bundleOfPicture.Remove(name); // damaged: it isn't tried with each frame
        return null;
    }

    private FileRef? PlaceOf(ManifestFile file) => BatchEntry.GetFirstFileRefThatExists(
        file.MakeUncompressedFileRef(Config!.StreamingAssetsFileSystem), file.MakeUncompressedFileRef(Config.PersistentDataFileSystem)) is { } place
        && place.Length == file.Size ? place : null;

    private static Dictionary<string, ManifestFile> Index(Manifest manifest)
    {
        var found = new Dictionary<string, ManifestFile>();
        foreach (var file in (manifest.Groups ?? []).SelectMany(static group => group.Files ?? []))
            if (file is { IsBundle: true, Meta: JsonMap meta } && meta.GetValueOrDefault(Orvane.Glenmark.DLC.ManifestFile.Pictures) is JsonList names)
                foreach (var name in names.OfType<string>()) found.TryAdd(name, file);
        return found;
    }
}

using System.Collections;

namespace MarzelMatch.DLC;

/// <summary>
/// Brings the game its content. This build has all of it beside the program and fetches none: it makes sure that nothing is
/// missing, and tells the database which files are its own.
/// </summary>
public static class DLCCoordinatorBase
{
    private static bool _isReady;

    /// <exception cref="IOException">Names what is missing or can't be read.</exception>
    public static IEnumerator Startup()
    {
        yield return null;
        if (_isReady) yield break;
        foreach (var part in (string[])["data", "levels", "pictures", "sounds", "texts"])
            if (!Directory.Exists(ContentFolder.At(part))) throw new DirectoryNotFoundException($"The game's {part} are missing: there is no folder {ContentFolder.At(part)}. Install the game again.");
        GameProtoDatabase.AddPackagedFiles();
        GameProtoDatabase.CheckFiles();
        JXAssetManager.LoadedBundles[BuiltInAssets.All.Name] = new LoadedBundle(BuiltInAssets.All, "");
        _isReady = true;
    }
}

using System.Collections;
using System.IO.Compression;
using System.Text;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>Opening the packs.</summary>
public sealed partial class LevelDLCSystem
{
    private const int MostOfAScript = 1 << 20;

    /// <summary>So much is unpacked in a frame: the scripts of a pack take two or three.</summary>
    private const int ShareOfAFrame = 1 << 16;

    /// <summary>Scripts of packs that nobody has asked to be loaded, as of the manifest with that hash.</summary>
    private readonly Dictionary<string, string> _known = [];

    private string? _knownManifest;

    /// <summary>Opens the pack that has the script, if it lies here.</summary>
    private string? FindOnThisMachine(string name)
    {
        if (DLCCoordinatorBase.Instance.OrNull()?.Config is not { Manifest: { } manifest } config) return null;
        if (_knownManifest != manifest.Hash)
        {
            _known.Clear();
            _knownManifest = manifest.Hash;
        }

        if (_known.TryGetValue(name, out var script)) return script;
        if (FindFileInZips(manifest.GetGroupByName(kLevelManifestGroup), name + ScriptExtension) is not { } pack) return null;
        var place = BatchEntry.GetFirstFileRefThatExists(
            pack.MakeUncompressedFileRef(config.PersistentDataFileSystem),
            pack.MakeUncompressedFileRef(config.StreamingAssetsFileSystem));
        if (place == null || place.Length != pack.Size) return null;
        using var archive = Open(place);
        foreach (var entry in archive?.Entries ?? Enumerable.Empty<ZipArchiveEntry>())
            if (Read(entry) is { } bytes) _known[ScriptNameOf(entry.FullName)] = Encoding.UTF8.GetString(bytes);
        return _known.GetValueOrDefault(name);
    }

    private static IEnumerator LoadLevelZip(FileRef? pack)
    {
        if (pack == null) yield break;
        using var archive = Open(pack);
        var unpacked = 0;
        foreach (var entry in archive?.Entries ?? Enumerable.Empty<ZipArchiveEntry>())
        {
            unpacked += LoadLevel(entry);
            if (unpacked < ShareOfAFrame) continue;
            unpacked = 0;
            yield return null;
        }
    }

    private static ZipArchive? Open(FileRef pack)
    {
        try
        {
            return new ZipArchive(pack.Open(FileMode.Open, FileAccess.Read, FileShare.Read), ZipArchiveMode.Read);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Complain(pack.FullPath, error.Message);
            return null;
        }
    }

    /// <summary>A script that no level of the game has is left alone. Says how long it was.</summary>
    private static int LoadLevel(ZipArchiveEntry entry)
    {
        var name = ScriptNameOf(entry.FullName);
        if (DevLoadingManager.GetLevelFromScriptName(name) == null || Read(entry) is not { } script) return 0;
        GameTuningManager.Instance.OrNull()?.SetLevel(name, script);
        return script.Length;
    }

    private static byte[]? Read(ZipArchiveEntry entry)
    {
        try
        {
            using var stream = entry.Open();
            var script = new byte[Math.Min(entry.Length, MostOfAScript) + 1];
            var length = stream.ReadAtLeast(script, script.Length, throwOnEndOfStream: false);
            if (length > MostOfAScript || length != entry.Length)
                throw new InvalidDataException($"It should be {entry.Length} bytes long, and no longer than {MostOfAScript}.");
            return script[..length];
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            Complain(entry.FullName, error.Message);
            return null;
        }
    }

    private static void Complain(string what, string why) => StageLog.Warning($"The levels in {what} can't be read: {why}");
}

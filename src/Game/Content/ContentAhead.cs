using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>
/// Reads what came with the program once, on another thread, while the window comes. Nothing of it is kept; but whatever reads it is compiled
/// by then, and the files are in memory.
/// </summary>
public static class ContentAhead
{
    public static void Begin() => Task.Run(static () =>
    {
        try
        {
            var config = new DlcFrameworkConfig();
            using var packs = new StreamingAssetsFileSystem(config, ContentFolder.At("packs"));
            using var list = packs.Open(Manifest.kDefaultOutputFilename, FileMode.Open, FileAccess.Read, FileShare.Read);
            foreach (var file in ManifestUtil.LoadFromZip(config, list, validateHash: true).AllFiles())
            {
                if (!file.IsProtoDB) continue;
                using var data = packs.Open(file.HashedPath, FileMode.Open, FileAccess.Read, FileShare.Read);
                new JXProtoSerializer2().Deserialize(data);
            }
        }
        catch (Exception)
        {
            // the boot reads it again, and says what is wrong with it
        }
    });
}

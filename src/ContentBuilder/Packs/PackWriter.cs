using Orvane.Glenmark.DLC;

namespace ContentBuilder.Packs;

/// <summary>Writes the packed files under the names by which the game finds them.</summary>
public sealed class PackWriter(string folder)
{
    public ManifestFile Add(string path, byte[] bytes)
    {
        var file = new ManifestFile
        {
            Path = path,
            PublishLocation = PublishLocation.Client,
            LoadableFromStreamingAssets = true,
            Hash = HashUtil.ComputeSHA1HashString(bytes),
            Size = bytes.Length,
        };
        File.WriteAllBytes(Path.Combine(folder, file.HashedPath), bytes);
        return file;
    }
}

/*
 * Builds manifests and in-memory file systems for content tests out of short text lines. Manifest
 * reads the lines into groups and files, Config stores files in the package's file system, and
 * Publish stores a manifest itself. A file's word ties them together: FileOf keeps it as Meta and
 * derives hash and size from it, so the bytes that Put writes later agree with both.
 */
using System.Text;
using MarzelMatch.DLC;
using Orvane.Core.JsonUtil;
using Orvane.Glenmark.DLC;
using FileSystem = Orvane.Glenmark.DLC.FileSystem;

/// <summary>Content that is written down in a line for each group: <c>Region001 {"levels":"1-20"}: a.protodb b.bundle > Region000</c>.</summary>
public static class TestContent
{
    /// <summary>A file holds the word by which it is written down; what stands behind a "#" there makes another version of it.</summary>
    public static Manifest Manifest(params string[] groups)
    {
        // Groups are made empty before any line is read in full, so a line may name a group that
        // is written further down. Two lines with the same name throw here, and an unknown name
        // behind ">" throws in the loop.
        var table = groups.ToDictionary(static line =>
            line.Split(' ', ':')[0], static line => new ManifestGroup { Name = line.Split(' ', ':')[0], Files = [], Groups = [] });
        foreach (var line in groups)
        {
            var group = table[line.Split(' ', ':')[0]];
            var open = line.IndexOf('{');
            // The search for the colon starts behind the first closing brace, or the colons within
            // the metadata would count. The metadata must therefore be a flat object.
            var end = open < 0 ? 0 : line.IndexOf('}') + 1;
            if (open >= 0) group.Meta = Json.Deserialize(line[open..end]);
            if (line.IndexOf(':', end) is >= 0 and var colon)
            {
                var parts = line[(colon + 1)..].Split('>');
                group.Files = [.. Words(parts[0]).Select(FileOf)];
                if (parts.Length > 1) group.Groups = [.. Words(parts[1]).Select(name => table[name])];
            }
        }

        return new Manifest { Groups = [.. table.Values], Hash = string.Join('|', groups), AppVersion = JXPlugin.GetBundleVersion() };
    }

    /// <summary>Beside the program lie the named files, or all.</summary>
    public static DlcFrameworkConfig Config(Manifest? manifest, params string[]? here)
    {
        var config = new DlcFrameworkConfig { Manifest = manifest };
        config.PersistentDataFileSystem = new RamFileSystem(config, "kept");
        config.StreamingAssetsFileSystem = new RamFileSystem(config, "package");
        config.CdnFileSystem = new RamFileSystem(config, "network");
        config.ActiveFileTable = new ActiveFileTable(config);
        config.PipelineFactory = new PipelineFactory(config) { SkipVerifyIfSizeMatches = true };
        // Only the package is filled; the kept and network places start empty.
        foreach (var file in manifest?.AllFiles() ?? [])
            if (here == null || here.Length == 0 || here.Contains(file.Path)) Put(config.StreamingAssetsFileSystem, file);
        return config;
    }

    /// <summary>
    /// The cast needs the word that FileOf left in Meta.
    /// </summary>
    public static void Put(FileSystem place, ManifestFile file) =>
        place.Replace(file.MakeHashedPath(file.Hash), stream => stream.Write(Encoding.UTF8.GetBytes((string)file.Meta!)));

    public static void Publish(FileSystem place, Manifest manifest, string name = "manifest.zip") =>
        place.Replace(name, stream => ManifestUtil.SaveToZip(manifest, stream));

    /// <summary>The batch's name and files, or "none".</summary>
    public static string Describe(Batch? batch) =>
        batch == null ? "none" : $"{batch.Name}: {string.Join(' ', batch.Entries.Select(static entry => entry.File.Path))}".TrimEnd();

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static ManifestFile FileOf(string word)
    {
        // The whole word is hashed, but the path ends at the "#": "a.protodb#2" has the path
        // a.protodb and a size of 11.
        var contents = Encoding.UTF8.GetBytes(word);
        return new()
        {
            Path = word.Split('#')[0],
            Meta = word,
            Hash = HashUtil.ComputeSHA1HashString(contents),
            Size = contents.Length,
            LoadableFromStreamingAssets = true
        };
    }
}

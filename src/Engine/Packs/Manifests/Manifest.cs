using System.Text;

namespace Orvane.Glenmark.DLC;

/// <summary>The table of all content: what there is, how to know it, and what belongs together.</summary>
public class Manifest
{
    public const string kHashPlaceholder = "##HASH_PLACEHOLDER##";
    public const string kDefaultInputFilename = "manifest.json";
    public const string kDefaultOutputFilename = "manifest.zip";

    public delegate bool FileFilter(ManifestFile file);

    /// <summary>The later content has the larger one.</summary>
    public long BuildTime { get; set; }

    /// <summary>The version of the program that it was made for.</summary>
    public string? AppVersion { get; set; }

    /// <summary>Of the manifest itself; two with the same hash name the same content.</summary>
    public string? Hash { get; set; }

    public object? Meta { get; set; }
    public List<ManifestGroup>? Groups { get; set; }

    /// <summary>Letter case doesn't matter.</summary>
    public ManifestGroup? GetGroupByName(string groupName) => Groups?.Find(group => string.Equals(group.Name, groupName, StringComparison.OrdinalIgnoreCase));

    /// <summary>Copies of the files' records, in the order of the manifest.</summary>
    public IEnumerable<ManifestFile> AllFiles(FileFilter? filter = null)
    {
        foreach (var group in Groups ?? [])
            foreach (var file in group.Files ?? [])
            {
                if (filter != null && !filter(file)) continue;
                var copy = new ManifestFile(file);
                if (group.Subdirectory != null) copy.Path = Path.Combine(group.Subdirectory, file.Path ?? "");
                yield return copy;
            }
    }

    public void AssertNoDuplicateGroupNames()
    {
        var message = new StringBuilder("Manifest contains groups with the same name:");
        var length = message.Length;
        foreach (var name in (Groups ?? []).GroupBy(static group => group.Name).Where(static same => same.Count() > 1)) message.Append($" \"{name.Key}\"");
        if (message.Length > length) throw new InvalidDataException(message.ToString());
    }

    public static class FileFilters
    {
        public static FileFilter DownloadableOnly => static file => file.PublishLocation == PublishLocation.Download;
        public static FileFilter ClientOnly => static file => file.PublishLocation == PublishLocation.Client;
        public static FileFilter DownloadableAndClient => static file => file.PublishLocation is PublishLocation.Client or PublishLocation.Download;
    }
}

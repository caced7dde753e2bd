using System.Diagnostics.CodeAnalysis;
using System.Text;
using Keys = Orvane.Glenmark.DLC.ManifestSerializationKeys;

namespace Orvane.Glenmark.DLC;

public static class ManifestSerializer
{
    /// <param name="computeAndEmbedHash">Without its hash the text can't be checked by whoever reads it.</param>
    [return: NotNullIfNotNull(nameof(manifest))]
    public static string? Serialize(Manifest? manifest, bool humanReadable, bool computeAndEmbedHash, out string? hash)
    {
        hash = null;
        if (manifest == null) return null;
        manifest.AssertNoDuplicateGroupNames();
        var map = new JsonMap();
        AddFieldIfNotDefault(map, Keys.BuildTime, manifest.BuildTime);
        AddFieldIfNotDefault(map, Keys.AppVersion, manifest.AppVersion);
        map[Keys.Hash] = Manifest.kHashPlaceholder;
        AddFieldIfNotDefault(map, Keys.Meta, manifest.Meta);
        AddFieldIfNotDefault(map, Keys.Groups, manifest.Groups?.ConvertAll(SerializeGroup));
        var text = (humanReadable ? Json.SerializeHumanReadable(map) : Json.Serialize(map))
            ?? throw new InvalidDataException("The manifest can't be written as JSON.");
        if (!computeAndEmbedHash) return text;
        hash = HashUtil.ComputeSHA1HashString(Encoding.UTF8.GetBytes(text));
        return text.Replace(Manifest.kHashPlaceholder, hash);
    }

    [return: NotNullIfNotNull(nameof(group))]
    public static JsonMap? SerializeGroup(ManifestGroup? group)
    {
        if (group == null) return null;
        var map = new JsonMap();
        AddFieldIfNotDefault(map, Keys.Name, group.Name);
        AddFieldIfNotDefault(map, Keys.Meta, group.Meta);
        AddFieldIfNotDefault(map, Keys.Files, group.Files?.ConvertAll(SerializeFile));
        AddFieldIfNotDefault(map, Keys.Groups, group.Groups?.ConvertAll(static needed => needed.Name));
        return map;
    }

    [return: NotNullIfNotNull(nameof(file))]
    public static JsonMap? SerializeFile(ManifestFile? file)
    {
        if (file == null) return null;
        var map = new JsonMap();
        AddFieldIfNotDefault(map, Keys.Path, file.Path);
        AddFieldIfNotDefault(map, Keys.Meta, file.Meta);
        map[Keys.PublishLocation] = file.PublishLocation.ToString().ToLowerInvariant();
        AddFieldIfNotDefault(map, Keys.Compress, file.Compress);
        AddFieldIfNotDefault(map, Keys.LoadableFromStreamingAssets, file.LoadableFromStreamingAssets);
        AddFieldIfNotDefault(map, Keys.Hash, file.Hash);
        AddFieldIfNotDefault(map, Keys.Size, file.Size);
        AddFieldIfNotDefault(map, Keys.CompressedHash, file.CompressedHash);
        AddFieldIfNotDefault(map, Keys.CompressedSize, file.CompressedSize);
        return map;
    }

    public static void AddFieldIfNotDefault<T>(JsonMap dict, string key, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(value, default)) dict[key] = value!;
    }
}

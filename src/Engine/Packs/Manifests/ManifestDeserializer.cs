using System.Text;
using Keys = Orvane.Glenmark.DLC.ManifestSerializationKeys;

namespace Orvane.Glenmark.DLC;

/// <summary>Reads the text of a manifest: all of it, or an error that says what is wrong.</summary>
public static class ManifestDeserializer
{
    /// <summary>Their bundle is fetched, even where the manifest says that it came with the program.</summary>
    public static List<string> AndroidPlatformGroupNames { get; private set; } = ["R001S001"];

    public static Manifest Deserialize(string json, bool validateHash)
    {
        if (Json.Deserialize(json) is not JsonMap map) throw new InvalidDataException("Failed to deserialize manifest from JSON.");
        PublishPlatformBundles(map);
        if (validateHash) ValidateHash(map, json);
        var groupTable = new Dictionary<string, ManifestGroup>();
        return new Manifest
        {
            BuildTime = DictionaryUtil.GetNullableType<long>(map, Keys.BuildTime) ?? 0,
            AppVersion = DictionaryUtil.GetType<string>(map, Keys.AppVersion),
            Hash = DictionaryUtil.GetType<string>(map, Keys.Hash),
            Meta = DictionaryUtil.GetType<object>(map, Keys.Meta),
            Groups = DictionaryUtil.MapList<JsonMap, ManifestGroup>(map, Keys.Groups, group => DeserializeGroup(group!, groupTable)),
        };
    }

    /// <summary>The hash is that of the text itself, with a placeholder where the hash stands.</summary>
    public static void ValidateHash(JsonMap dict, string json)
    {
        var value = DictionaryUtil.GetType<object>(dict, Keys.Hash) ?? throw new InvalidDataException("Manifest hash is missing or null.");
        if (value is not string hash) throw new InvalidDataException($"Manifest hash is a {value.GetType().Name} but it needs to be a string.");
        var hashed = hash == "" ? json : json.Replace(hash, Manifest.kHashPlaceholder);
        if (HashUtil.ComputeSHA1HashString(Encoding.UTF8.GetBytes(hashed)) != hash)
            throw new InvalidDataException("Manifest hash does not match its contents.");
    }

    public static ManifestGroup DeserializeGroup(JsonMap dict, Dictionary<string, ManifestGroup> groupTable)
    {
        var name = DictionaryUtil.GetType<string>(dict, Keys.Name) ?? throw new InvalidDataException("A group of the manifest has no name.");
        var group = GetOrCreateGroup(name, groupTable);
        group.Meta = DictionaryUtil.GetType<object>(dict, Keys.Meta);
        group.Files = DictionaryUtil.MapList<JsonMap, ManifestFile>(dict, Keys.Files, static file => DeserializeFile(file!));
        group.Groups = DictionaryUtil.MapList<string, ManifestGroup>(dict, Keys.Groups, needed => GetOrCreateGroup(needed!, groupTable));
        return group;
    }

    public static ManifestFile DeserializeFile(JsonMap dict)
    {
        var path = DictionaryUtil.GetType<string>(dict, Keys.Path);
        var file = new ManifestFile
        {
            Path = path,
            PublishLocation = DictionaryUtil.GetEnum<PublishLocation>(dict, Keys.PublishLocation, ignoreCase: true)
                ?? throw new InvalidDataException($"Failed to deserialize 'publishLocation' field for file '{path}'."),
            Meta = DictionaryUtil.GetType<object>(dict, Keys.Meta),
            Compress = DictionaryUtil.GetNullableType<bool>(dict, Keys.Compress) ?? false,
            LoadableFromStreamingAssets = DictionaryUtil.GetNullableType<bool>(dict, Keys.LoadableFromStreamingAssets) ?? false,
            Hash = DictionaryUtil.GetType<string>(dict, Keys.Hash),
            Size = DictionaryUtil.GetNullableType<long>(dict, Keys.Size) ?? 0,
            CompressedHash = DictionaryUtil.GetType<string>(dict, Keys.CompressedHash),
            CompressedSize = DictionaryUtil.GetNullableType<long>(dict, Keys.CompressedSize) ?? 0,
        };
        // all three become names of files on this machine
        foreach (var text in (string?[])[path, file.Hash, file.CompressedHash])
            if (text != null && !PathUtil.StaysInside(text)) throw new InvalidDataException($"A file of the manifest leads out of the content: '{text}'.");
        return file;
    }

    /// <summary>Groups may name others that stand below them.</summary>
    public static ManifestGroup GetOrCreateGroup(string name, Dictionary<string, ManifestGroup> groupTable)
    {
        if (!groupTable.TryGetValue(name, out var group)) groupTable[name] = group = new ManifestGroup { Name = name };
        return group;
    }

    private static void PublishPlatformBundles(JsonMap manifest)
    {
        if (DictionaryUtil.GetType<JsonList>(manifest, Keys.Groups) is not { } groups) return;
        foreach (var name in AndroidPlatformGroupNames)
            foreach (var group in groups)
            {
                // what isn't as it should be here is said by whoever reads the groups
                if (group is not JsonMap map || !map.TryGetValue(Keys.Name, out var groupName)) return;
                if (groupName as string != name || DictionaryUtil.GetType<JsonList>(map, Keys.Files) is not { } files) continue;
                var path = $"${{bundle}}/{name.ToLowerInvariant()}.bundle";
                var bundle = files.OfType<JsonMap>()
                    .FirstOrDefault(file => DictionaryUtil.GetType<string>(file, Keys.Path) == path && file.ContainsKey(Keys.PublishLocation));
                if (bundle != null) bundle[Keys.PublishLocation] = "download";
            }
    }
}

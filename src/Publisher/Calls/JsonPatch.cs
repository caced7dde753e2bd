using System.Globalization;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>Changes named by their places in a map (RFC 6902): all of them or none.</summary>
internal static class JsonPatch
{
    /// <param name="longestCopies">How much text all copies may hold together: each can double what is there.</param>
    public static JsonMap Apply(JsonMap map, IEnumerable<JsonPatchOperation> operations, int longestCopies)
    {
        var root = (JsonMap)Json.Deserialize(Json.Serialize(map))!;
        foreach (var operation in operations)
        {
            switch (operation)
            {
                case JsonPatchOperationAdd add: Set(root, add.Path, Value(add.Value), mustExist: false); break;
                case JsonPatchOperationReplace replace: Set(root, replace.Path, Value(replace.Value), mustExist: true); break;
                case JsonPatchOperationRemove remove: Remove(root, remove.Path); break;
                case JsonPatchOperationCopy copy:
                    var copied = Json.Serialize(Get(root, copy.From))!;
                    longestCopies -= copied.Length;
                    if (longestCopies < 0) throw new PublisherError(400, "INVALID_PARAMETERS", "That is too much to copy.");
                    Set(root, copy.Path, Json.Deserialize(copied), mustExist: false);
                    break;
                case JsonPatchOperationMove move:
                    var moved = Get(root, move.From);
                    Remove(root, move.From);
                    Set(root, move.Path, moved, mustExist: false);
                    break;
                case JsonPatchOperationTest test when Json.Serialize(Get(root, test.Path)) != Json.Serialize(Value(test.Value)):
                    throw new PublisherError(400, "VALUE_TEST_FAILURE", $"{test.Path} is something else.");
            }
        }
        return root;
    }

    private static object? Value(JsonFragment fragment) => Json.Deserialize(fragment.ToString());

    private static object? Get(JsonMap root, string path)
    {
        object? found = root;
        foreach (var name in Names(path))
        {
            found = found switch
            {
                JsonMap map when map.TryGetValue(name, out var value) => value,
                JsonList list when Index(name) is var index && index < list.Count => list[index],
                _ => throw Missing(path),
            };
        }
        return found;
    }

    private static void Set(JsonMap root, string path, object? value, bool mustExist)
    {
        var (parent, name) = Split(root, path);
        if (parent is JsonMap map && (!mustExist || map.ContainsKey(name))) map[name] = value!;
        else if (parent is JsonList list && name == "-" && !mustExist) list.Add(value!);
        else if (parent is JsonList items && Index(name) is var index && index < items.Count + (mustExist ? 0 : 1))
        {
            if (mustExist) items[index] = value!;
            else items.Insert(index, value!);
        }
        else throw Missing(path);
    }

    private static void Remove(JsonMap root, string path)
    {
        var (parent, name) = Split(root, path);
        if (parent is JsonMap map && map.Remove(name)) return;
        if (parent is not JsonList list || Index(name) >= list.Count) throw Missing(path);
        list.RemoveAt(Index(name));
    }

    private static (object? Parent, string Name) Split(JsonMap root, string path)
    {
        var end = path.LastIndexOf('/');
        return end < 0 ? throw Missing(path) : (Get(root, path[..end]), Names(path)[^1]);
    }

    private static string[] Names(string path) => path == "" ? [] : [.. path.Split('/')[1..].Select(static name => name.Replace("~1", "/").Replace("~0", "~"))];
    private static int Index(string name) => int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var index) ? index : int.MaxValue;
    private static PublisherError Missing(string path) => new(400, "NO_SUCH_PATH", $"There is nothing at {path}.");
}

namespace Orvane.Core.JsonUtil;

public static class JsonPatchOperationUtil
{
    /// <summary>The operations as a JSON array; a missing list as null.</summary>
    public static JsonFragment ToJson(IEnumerable<JsonPatchOperation>? operations)
    {
        var fragment = new JsonFragment();
        if (operations == null)
        {
            fragment.Write((string?)null);
            return fragment;
        }
        fragment.ArrayBegin();
        foreach (var operation in operations) operation.ToJson(fragment);
        fragment.ArrayEnd();
        return fragment;
    }

    /// <summary>Reads such an array; any other text is an error.</summary>
    public static List<JsonPatchOperation> Parse(string text)
    {
        if (Json.Deserialize(text) is not JsonList operations) throw new ParseException("A JSON patch must be an array of operations");
        return operations.ConvertAll(operation =>
            ToOperation(operation as JsonMap ?? throw new ParseException("An operation of a JSON patch must be an object")));
    }

    private static JsonPatchOperation ToOperation(JsonMap members)
    {
        var path = CollectionsUtil.GetStringOrThrow(members, "path");
        return CollectionsUtil.GetString(members, "op") switch
        {
            "add" => new JsonPatchOperationAdd(path, Value()),
            "remove" => new JsonPatchOperationRemove(path),
            "replace" => new JsonPatchOperationReplace(path, Value()),
            "copy" => new JsonPatchOperationCopy(From(), path),
            "move" => new JsonPatchOperationMove(From(), path),
            "test" => new JsonPatchOperationTest(path, Value()),
            var other => throw new ParseException($"A JSON patch holds the unknown operation {other}"),
        };

        string From() => CollectionsUtil.GetStringOrThrow(members, "from");

        JsonFragment Value() => members.TryGetValue("value", out var value)
            ? new JsonFragment(Json.Serialize(value)!)
            : throw new ParseException($"The change of {path} has no value");
    }
}

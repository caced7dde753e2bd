namespace Orvane.Core.JsonUtil;

/// <summary>One change to a JSON document that lies elsewhere.</summary>
public abstract class JsonPatchOperation(string path)
{
    public string Path { get; } = path;

    public abstract void ToJson(JsonFragment fragment);

    private protected void Write(JsonFragment fragment, string operation, string? from = null, JsonFragment? value = null)
    {
        fragment.ObjectBegin();
        fragment.Put("op", operation);
        if (from != null) fragment.Put("from", from);
        fragment.Put("path", Path);
        if (value != null) fragment.PutSerialized("value", value.ToString());
        fragment.ObjectEnd();
    }
}

public sealed class JsonPatchOperationAdd(string path, JsonFragment value) : JsonPatchOperation(path)
{
    public JsonFragment Value { get; } = value;
    public override void ToJson(JsonFragment fragment) => Write(fragment, "add", value: Value);
}

public sealed class JsonPatchOperationRemove(string path) : JsonPatchOperation(path)
{
    public override void ToJson(JsonFragment fragment) => Write(fragment, "remove");
}

public sealed class JsonPatchOperationReplace(string path, JsonFragment value) : JsonPatchOperation(path)
{
    public JsonFragment Value { get; } = value;
    public override void ToJson(JsonFragment fragment) => Write(fragment, "replace", value: Value);
}

public sealed class JsonPatchOperationCopy(string from, string path) : JsonPatchOperation(path)
{
    public string From { get; } = from;
    public override void ToJson(JsonFragment fragment) => Write(fragment, "copy", From);
}

public sealed class JsonPatchOperationMove(string from, string path) : JsonPatchOperation(path)
{
    public string From { get; } = from;
    public override void ToJson(JsonFragment fragment) => Write(fragment, "move", From);
}

public sealed class JsonPatchOperationTest(string path, JsonFragment value) : JsonPatchOperation(path)
{
    public JsonFragment Value { get; } = value;
    public override void ToJson(JsonFragment fragment) => Write(fragment, "test", value: Value);
}

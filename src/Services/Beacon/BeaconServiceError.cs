/*
 * Holds a failure reported by the service and converts it from and to JSON. Parse and ToString use
 * the same three keys, so a change to one needs the other.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Beacon;

public sealed record BeaconServiceError(int Code, string? Category, string? Message)
{
    /// <summary>Null for what is no object.</summary>
    public static BeaconServiceError? Parse(JsonReader reader)
    {
        if (!reader.ReadObjectStart()) return null;
        var code = 0;
        string? category = null, message = null;
        while (reader.ReadKey() is { } key)
        {
            // Keys may come in any order; a missing or null value keeps what was there, so
            // {"code":403} gives 403 and two nulls. Unknown values must be consumed, or the next
            // ReadKey would not stand at a key.
            if (key == "code") code = reader.ReadInt() ?? code;
            else if (key == "category") category = reader.ReadString()?.ToString() ?? category;
            else if (key == "message") message = reader.ReadString()?.ToString() ?? message;
            else reader.IgnoreObject();
        }
        return new BeaconServiceError(code, category, message);
    }

    public override string ToString() => Json.Serialize(new JsonMap { ["code"] = Code, ["category"] = Category!, ["message"] = Message! })!;
}

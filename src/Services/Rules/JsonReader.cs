using Orvane.Core.JsonUtil;

namespace RulesSystem;

/// <summary>Reads rules from their JSON document. Every key is required, and a malformed document is a <see cref="FormatException"/>.</summary>
public static class JsonReader
{
    public static RulesConfig CreateConfigFromJSONString(string text) =>
        new([.. Member<JsonList>(Json.Deserialize(text), "config").Select(ReadSet)]);

    private static RulesAndOverrides ReadSet(object? set) => new(
        Member<string>(set, "name"),
        [.. Member<JsonList>(set, "rules")
            .Select(rule => new Rule(Member<string>(rule, "input"), Member<string>(rule, "comparison"), Member<string>(rule, "reference")))],
        Member<JsonMap>(set, "overrides").ToDictionary(entry => entry.Key, entry => As<string>(entry.Value, entry.Key)));

    private static T Member<T>(object? map, string key) where T : class =>
        map is JsonMap members && members.TryGetValue(key, out var value) ? As<T>(value, key) : throw new FormatException($"\"{key}\" is missing");

    private static T As<T>(object? value, string key) where T : class => value as T ?? throw new FormatException($"\"{key}\" is of the wrong kind");
}

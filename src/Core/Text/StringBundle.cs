namespace Orvane.Qkit.QLocalization;

/// <summary>A named group of texts, with the grammar that its messages and nouns need.</summary>
public sealed class StringBundle(
    string name,
    Dictionary<string, string>? strings = null,
    Dictionary<string, Dictionary<string, object?>>? variations = null,
    Dictionary<string, Dictionary<string, object?>>? defaultAttributes = null,
    Dictionary<string, Dictionary<string, object?>>? cases = null)
{
    public readonly string name = name;

    public readonly Dictionary<string, string> strings = strings ?? [];

    /// <summary>Key, then attribute code, to another wording of the same text.</summary>
    public readonly Dictionary<string, Dictionary<string, object?>> variations = variations ?? [];

    /// <summary>For a noun, its own properties. For a message, placeholder name to the properties of what stands there.</summary>
    public readonly Dictionary<string, Dictionary<string, object?>> defaultAttributes = defaultAttributes ?? [];

    /// <summary>Message key, then placeholder name, to a map from attribute code to the grammatical case it takes there.</summary>
    public readonly Dictionary<string, Dictionary<string, object?>> cases = cases ?? [];
}

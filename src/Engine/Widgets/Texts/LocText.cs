/// <summary>How the localized labels read their replacements.</summary>
internal static class LocText
{
    public static string Of(string package, string key, object?[]? replacements) =>
        replacements is [Dictionary<string, object?> named] ? QLoc.T(package, key, named) : QLoc.T2(package, key, replacements);
}

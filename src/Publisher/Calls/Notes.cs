using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>What players note down for each other. It comes back inside larger answers, so it must leave room around it, in length and in depth.</summary>
internal static class Notes
{
    private const int DeepestNesting = 100;

    /// <summary>Null for more than may be noted down.</summary>
    public static string? Write(JsonMap notes, int longest) =>
        !IsDeeper(notes, DeepestNesting) && Json.Serialize(notes) is { } text && text.Length <= longest ? text : null;

    private static bool IsDeeper(object? value, int levels) => value switch
    {
        JsonMap map => levels == 0 || map.Values.Any(entry => IsDeeper(entry, levels - 1)),
        JsonList list => levels == 0 || list.Exists(entry => IsDeeper(entry, levels - 1)),
        _ => false,
    };
}

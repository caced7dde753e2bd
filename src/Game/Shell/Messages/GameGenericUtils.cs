using System.Globalization;

/// <summary>Small things without a home: chance with weights, and texts that come with all their languages in one JSON.</summary>
public static class GameGenericUtils
{
    private const string Fallback = "en";

    /// <summary>An index, the likelier the more its weight; -1 when there is nothing to choose from.</summary>
    public static int WeightedRandomSelection(IReadOnlyList<int>? weights, JXDebugLog.ErrorType errorType)
    {
        var sum = weights?.Sum() ?? 0;
        if (sum <= 0)
        {
            JXDebugLog.SplunkLog("WeightedRandomSelection weights are empty", errorType, "", JXDebugLog.LogLevel.ERROR);
            return -1;
        }

        var left = Random.Shared.Next(1, sum + 1);
        var index = 0;
        while ((left -= weights![index]) > 0) index++;
        return index;
    }

    public static bool CaseInsensitiveContains(string text, string part) =>
        CultureInfo.InvariantCulture.CompareInfo.IndexOf(text, part, CompareOptions.IgnoreCase) >= 0;

    /// <summary>The language in use, in two letters.</summary>
    public static string GetLocale() => QLocManager.Instance.OrNull()?.Locale is { Length: >= 2 } locale ? locale[..2] : Fallback;

    /// <summary>Of an object with a text for each language, that for the player; empty when it has none.</summary>
    public static string GetLocalizedStringFromJson(string json) => InTheLocale(Json.Deserialize(json) as JsonMap) as string ?? "";

    /// <summary>The same for whole sets of texts, below "root".</summary>
    public static Dictionary<string, string>? GetLocalizedStringDictionaryFromJson(string json)
    {
        if (Json.Deserialize(json) is not JsonMap document || InTheLocale(OrvaneUtil.GetDictionary(document, "root")) is not JsonMap texts) return null;
        return texts.Values.All(text => text is string) ? texts.ToDictionary(pair => pair.Key, pair => (string)pair.Value!) : null;
    }

    /// <summary>0 for what is no whole number.</summary>
    public static int ConvertToInt(object? value)
    {
        try
        {
            return Convert.ToInt32(value, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            return 0;
        }
    }

    private static object? InTheLocale(JsonMap? languages) => languages?.GetValueOrDefault(GetLocale()) ?? languages?.GetValueOrDefault(Fallback);
}

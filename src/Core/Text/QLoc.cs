namespace Orvane.Qkit.QLocalization;

/// <summary>The texts of the active locale. Every screen asks here.</summary>
public static class QLoc
{
    public delegate string GetCustomPackageDelegate(string? pkg);
    public delegate string GetCustomKeyDelegate(string? pkg, string? key);

    public const string MASC = "masc";
    public const string FEM = "fem";
    public const string DEFAULT_GENDER = MASC;
    public const int NO_COUNT = int.MinValue;

    /// <summary>So ends the key of a text that is meant for a woman, where a language says it differently to her.</summary>
    public const string ToWoman = "@fem";

    public static ILocalizer? instance;
    public static GetCustomPackageDelegate? GetCustomPackage;
    public static GetCustomKeyDelegate? GetCustomKey;

    public static ILocale? Locale => Localizer.Locale;

    private static ILocalizer Localizer =>
        instance ?? throw new InvalidOperationException("No texts are loaded yet: configure the localization first.");

    /// <summary>
    /// The text, with {name} replaced by the value of that name. A missing text comes back as "[key]", and one of a
    /// missing package as its key; nothing is ever thrown at a screen.
    /// </summary>
    public static string T(string? pkg, string? key, Dictionary<string, object?>? replacements = null)
    {
        try
        {
            if (GetCustomPackage != null) pkg = GetCustomPackage(pkg);
            if (GetCustomKey != null) key = GetCustomKey(pkg, key);
            return Localizer.Translate(pkg, key, replacements);
        }
        catch (Exception error)
        {
            Debug.LogException(error, $"Qloc Error : {key}");
            return "NULL";
        }
    }

    /// <summary>The same with the replacements as name, value, name, value.</summary>
    public static string T2(string? pkg, string? key, params object?[]? replacements)
    {
        if (replacements == null || replacements.Length == 0) return T(pkg, key);
        if (replacements.Length % 2 != 0)
        {
            throw new ArgumentException("'replacements' parameter should contain an even number of elements.");
        }
        var map = new Dictionary<string, object?>();
        for (var i = 0; i < replacements.Length; i += 2)
        {
            if (replacements[i] is not string name)
            {
                throw new ArgumentException("'replacements' parameter contains an invalid key type.");
            }
            map[name] = replacements[i + 1];
        }
        return T(pkg, key, map);
    }

    /// <summary>A noun of the texts, to be placed in a message; attributes such as "definite,fem".</summary>
    public static ILocalizerToken TK(string pkg, string key, string? attributes = null, int count = NO_COUNT) =>
        Localizer.TK(pkg, GetCustomKey == null ? key : GetCustomKey(pkg, key), attributes, count);

    /// <summary>A name, to be placed in a message.</summary>
    public static ILocalizerToken TN(string name, string gender = DEFAULT_GENDER) => Localizer.TN(name, gender);

    /// <summary>Nobody is named, but the message is worded for him.</summary>
    public static ILocalizerToken TS(string gender = DEFAULT_GENDER) => TN("", gender);

    public static bool Exists(string? pkg, string? key) => Localizer.Exists(pkg, key);

    /// <summary>The text as it was written, with all its places; an empty one if there is none.</summary>
    public static string GetOriginalString(string? pkg, string? key) => Localizer.GetOriginalString(pkg, key);

    /// <summary>What its author says of it: its gender and article, or what he expects in its places.</summary>
    public static IReadOnlyDictionary<string, object?>? getStringAttributes(string? pkg, string? key) => Localizer.GetStringAttributes(pkg, key);

    /// <summary>A noun, which can stand in other texts.</summary>
    public static bool IsObject(string? pkg, string? key) => Localizer.IsObject(pkg, key);

    public static ILocalizerContext Context(string pkg) => Localizer.Context(pkg);
    public static string Truncate(string str, int limit, int modRange) => Localizer.Truncate(str, limit, modRange);
}

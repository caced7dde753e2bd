namespace Orvane.Qkit.QLocalization;

/// <summary>Makes the texts of a package the active ones.</summary>
public static class ConfigureLocalization
{
    /// <summary>The locale code of the active texts, for the headers of service calls.</summary>
    public static string? LocaleCode;

    /// <param name="localeCode">Must be given; the locale that takes effect is the one the package names.</param>
    /// <param name="stringData">A <see cref="StringPackage"/> or the text of a package file.</param>
    /// <param name="overrides">Bundle name to key to text, written over the package's own.</param>
    public static ILocalizer? Execute(
        string? localeCode,
        object? stringData,
        Dictionary<string, Dictionary<string, string>>? overrides = null)
    {
        if (string.IsNullOrEmpty(localeCode))
        {
            throw new ArgumentException("Could not configure localization strings, localeCode must be provided.");
        }
        if (stringData == null) return null;
        var package = stringData as StringPackage
            ?? SerializerFactory.NewSerializer(null)!.Deserialize(stringData)
            ?? throw new FormatException("The string package cannot be read: it is no JSON object.");
        var locale = package.locale ?? throw new FormatException("The string package names no locale.");
        if (overrides != null) AddOverrides(package, overrides);

        var localizer = new FastLocalizer(package)
        {
            Conjugator = ConjugatorFactory.NewConjugator(locale),
            Substituter = SubstituterFactory.NewSubstituter(locale),
            Pluralizer = PluralizerFactory.NewPluralizer(locale),
        };
        LocaleCode = locale.Code;
        QLoc.instance = localizer;
        return localizer;
    }

    private static void AddOverrides(StringPackage package, Dictionary<string, Dictionary<string, string>> overrides)
    {
        foreach (var (bundleName, texts) in overrides)
        {
            if (package.GetBundle(bundleName) is not { } bundle) continue;
            foreach (var (key, text) in texts) bundle.strings[key] = text;
        }
    }
}

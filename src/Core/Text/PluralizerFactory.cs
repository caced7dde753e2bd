/*
 * Picks the plural rule of a locale by its full code, so "fr_FR" has its own while another French
 * locale gets the default. Rules from the table are created on each call; the default is one
 * shared instance, also given for null.
 */
namespace Orvane.Qkit.QLocalization;

public static class PluralizerFactory
{
    private static Dictionary<string, Func<IPluralizer>> pluralizers = new()
    {
        ["en_US"] = () => new PluralDeterminer(),
        ["ar_EG"] = () => new ArabicPluralDeterminer(),
        ["fr_FR"] = () => new FrenchPluralDeterminer(),
        ["pl_PL"] = () => new PolishPluralDeterminer(),
        ["ru_RU"] = () => new RussianPluralDeterminer(),
    };

    private static IPluralizer defaultPluralizer = new PluralDeterminer();

    /// <summary>The locale has a rule of its own.</summary>
    public static bool HasPluralizer(ILocale locale) => pluralizers.ContainsKey(locale.Code);

    public static IPluralizer NewPluralizer(ILocale? locale) =>
        locale != null && HasPluralizer(locale) ? pluralizers[locale.Code]() : defaultPluralizer;
}

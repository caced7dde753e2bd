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

    public static IPluralizer NewPluralizer(ILocale? locale) =>
        locale != null && pluralizers.TryGetValue(locale.Code, out var create) ? create() : defaultPluralizer;
}

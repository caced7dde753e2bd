/*
 * Picks the contraction table by the locale's language and wraps a new plugin in a new Conjugator
 * at each call.
 */
namespace Orvane.Qkit.QLocalization;

public static class ConjugatorFactory
{
    private static Dictionary<string, Func<IConjugatorPlugin>> _plugins = new()
    {
        ["de"] = () => new ConjugateDe(),
        ["es"] = () => new ConjugateEs(),
        ["fr"] = () => new ConjugateFr(),
        ["it"] = () => new ConjugateIt(),
        ["pt"] = () => new ConjugatePt(),
    };

    /// <summary>
    /// Null means that the language has no contractions here; FastLocalizer then skips that step.
    /// </summary>
    public static IConjugator? NewConjugator(ILocale locale) =>
        _plugins.TryGetValue(locale.Language, out var create) ? new Conjugator(create()) : null;
}

/*
 * Creates the possessive rule for a locale by its full code. A locale outside the table gets null,
 * and TokenForms.GetString then leaves the text of a possessive token as it is.
 */
namespace Orvane.Qkit.QLocalization;

public static class SubstituterFactory
{
    private static Dictionary<string, Func<ISubstituter>> substituters = new()
    {
        ["da_DK"] = () => new SubstituteDA(),
        ["de_DE"] = () => new SubstituteDE(),
        ["en_US"] = () => new SubstituteEN(),
        ["fr_FR"] = () => new SubstituteFR(),
        ["nb_NO"] = () => new SubstituteNO(),
        ["nl_NL"] = () => new SubstituteNL(),
        ["sv_SE"] = () => new SubstituteSV(),
    };

    public static ISubstituter? NewSubstituter(ILocale locale) =>
        substituters.TryGetValue(locale.Code, out var create) ? create() : null;
}

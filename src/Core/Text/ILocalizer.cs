/*
 * The contract for looking up texts by package and key and for making the tokens that fill their
 * placeholders. LocalizerContext builds on Translate, CreateToken and CreateName; in FastLocalizer
 * the short T, TK and TN do the same work as these three.
 */
namespace Orvane.Qkit.QLocalization;

public interface ILocalizer
{
    ILocale? Locale { get; }
    string? LocaleCode { get; }
    string? Language { get; }
    bool LocaleIsRtl { get; }

    string T(string? pkg, string? key, Dictionary<string, object?>? replacements = null);
    ILocalizerToken TK(string pkg, string key, string? attributes = null, int count = QLoc.NO_COUNT);
    ILocalizerToken TN(string name, string gender = QLoc.DEFAULT_GENDER);

    string Translate(string? pkg, string? key, Dictionary<string, object?>? replacements = null);
    ILocalizerToken CreateToken(string pkg, string key, string? attributes = null, int count = QLoc.NO_COUNT);
    ILocalizerToken CreateName(string name, string gender = QLoc.DEFAULT_GENDER);

    bool Exists(string? pkg, string? key);
    /// <summary>
    /// FastLocalizer returns the text with its placeholders unfilled, or "" when there is none.
    /// </summary>
    string GetOriginalString(string? pkg, string? key);
    bool IsObject(string? pkg, string? key);
    IReadOnlyDictionary<string, object?>? GetStringAttributes(string? pkg, string? key);
    ILocalizerContext Context(string pkg);
    string Truncate(string str, int limit, int modRange);
}

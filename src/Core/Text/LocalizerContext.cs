/*
 * Gives access to one bundle through a localizer, so that callers needn't repeat its name. Prefix
 * and Suffix are kept between calls and change the keys that get looks up, until reset clears
 * them.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class LocalizerContext(ILocalizer localizer, string bundle) : ILocalizerContext
{
    private const string DefaultSeparator = "_";

    public string? Prefix { get; set; }
    public string? Suffix { get; set; }
    public string Separator { get; set; } = DefaultSeparator;

    public string get(string key, Dictionary<string, object?>? replacements = null)
    {
        // "menu" and "title" around "save" give "menu_save_title"; an empty part brings no
        // separator.
        if (!string.IsNullOrEmpty(Prefix)) key = Prefix + Separator + key;
        if (!string.IsNullOrEmpty(Suffix)) key = key + Separator + Suffix;
        return localizer.Translate(bundle, key, replacements);
    }

    public ILocalizerToken token(string key, string? attributes = null, int count = QLoc.NO_COUNT) =>
        localizer.CreateToken(bundle, key, attributes, count);

    public ILocalizerToken name(string value, string gender = QLoc.DEFAULT_GENDER) => localizer.CreateName(value, gender);

    /// <summary>
    /// The separator returns to "_" as well, while the bundle stays the same.
    /// </summary>
    public void reset()
    {
        Prefix = Suffix = null;
        Separator = DefaultSeparator;
    }
}

/*
 * Keeps the bundles of a locale by name; a null or unknown name gives null.
 */
namespace Orvane.Qkit.QLocalization;

/// <summary>All texts of one locale.</summary>
public sealed class StringPackage
{
    public ILocale? locale;
    public readonly Dictionary<string, StringBundle> bundles = [];

    public StringBundle? GetBundle(string? bundleName) =>
        bundleName == null ? null : bundles.GetValueOrDefault(bundleName);
}

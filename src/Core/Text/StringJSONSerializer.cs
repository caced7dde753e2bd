/*
 * Turns a StringPackage into readable JSON and back. Deserialize checks the root and the locale,
 * then hands each bundle to ReadBundle, which converts the texts and lets Maps collect the
 * optional grammar tables. A broken outer structure throws a FormatException, while unusable
 * single entries are left out.
 */
using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.QLogger;

namespace Orvane.Qkit.QLocalization;

/// <summary>
/// A package as JSON: "locale", and "bundles" of name to "strings", "variations", "attributes" and "cases".
/// </summary>
public sealed class StringJSONSerializer : IStringPackageSerializer
{
    private const string kLocale = "locale";
    private const string kBundles = "bundles";
    private const string kStrings = "strings";
    private const string kVariations = "variations";
    private const string kAttributes = "attributes";
    private const string kCases = "cases";
    private const int LocaleLength = 5;

    /// <summary>
    /// Empty grammar tables are left out, since Maps reads a missing one as empty. "strings" is
    /// written even when empty, because ReadBundle throws without it.
    /// </summary>
    public string? Serialize(StringPackage inputPackage)
    {
        var bundles = new Dictionary<string, object?>();
        foreach (var bundle in inputPackage.bundles.Values)
        {
            var members = new Dictionary<string, object?> { [kStrings] = bundle.strings };
            if (bundle.variations.Count > 0) members[kVariations] = bundle.variations;
            if (bundle.defaultAttributes.Count > 0) members[kAttributes] = bundle.defaultAttributes;
            if (bundle.cases.Count > 0) members[kCases] = bundle.cases;
            bundles[bundle.name] = members;
        }
        var root = new Dictionary<string, object?>();
        if (inputPackage.locale != null) root[kLocale] = inputPackage.locale.Code;
        root[kBundles] = bundles;
        return Json.SerializeHumanReadable(root);
    }

    /// <summary>
    /// Gives null for input that is not a string or that parses to null. Without "bundles" the
    /// package comes back with at most its locale.
    /// </summary>
    public StringPackage? Deserialize(object? input)
    {
        if (input is not string text || Json.Deserialize(text) is not { } parsed) return null;
        var root = AsObject(parsed, "The string package");
        var package = new StringPackage();
        if (root.GetValueOrDefault(kLocale) is string locale)
        {
            // Only the first five characters count: "en_US_x" becomes "en_US", and "en" throws.
            if (locale.Length < LocaleLength) throw new FormatException($"The locale \"{locale}\" is no code such as \"en_US\".");
            package.locale = new StringLocale(locale[..LocaleLength]);
        }
        if (!root.TryGetValue(kBundles, out var bundles)) return package;
        foreach (var (name, value) in AsObject(bundles, "\"bundles\""))
        {
            if (value is Dictionary<string, object?> members && ReadBundle(name, members) is { } bundle)
            {
                package.bundles[name] = bundle;
            }
        }
        return package;
    }

    /// <summary>
    /// Null means that the caller leaves the bundle out: silently for an empty list, with a warning
    /// for anything else that is no object.
    /// </summary>
    private static StringBundle? ReadBundle(string name, Dictionary<string, object?> members)
    {
        if (!members.TryGetValue(kStrings, out var strings)) throw new FormatException($"The bundle \"{name}\" has no \"strings\".");
        if (strings is not Dictionary<string, object?> texts)
        {
            // A writer that knows only arrays writes an empty map as an empty list.
            if (strings is not List<object?> { Count: 0 })
            {
                LoggerFactory.Instance.ForType<StringJSONSerializer>().Warn("Junk bundle table: " + name);
            }
            return null;
        }
        // Numbers among the texts are written in the invariant culture, so they look the same on
        // each device; a null becomes an empty text.
        return new StringBundle(
            name,
            texts.ToDictionary(text => text.Key, text => Convert.ToString(text.Value, CultureInfo.InvariantCulture) ?? ""),
            Maps(members, kVariations),
            Maps(members, kAttributes),
            Maps(members, kCases));
    }

    private static Dictionary<string, object?> AsObject(object? value, string what) =>
        value as Dictionary<string, object?> ?? throw new FormatException(what + " is no JSON object.");

    /// <summary>
    /// A missing table, or one that is no object, gives an empty map, and inner values that are no
    /// objects are dropped.
    /// </summary>
    private static Dictionary<string, Dictionary<string, object?>> Maps(Dictionary<string, object?> members, string key)
    {
        var maps = new Dictionary<string, Dictionary<string, object?>>();
        if (members.GetValueOrDefault(key) is not Dictionary<string, object?> entries) return maps;
        foreach (var (name, value) in entries)
        {
            if (value is Dictionary<string, object?> map) maps[name] = map;
        }
        return maps;
    }
}

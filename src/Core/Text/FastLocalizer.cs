/*
 * Looks up texts in one StringPackage by bundle and key and fills their placeholders. Translate
 * fetches the text, lets TokenForms choose the wording when there are replacements, and Substitute
 * then fills the placeholders from left to right. TryRender makes each value, and Contract joins
 * it with the word before it when a Conjugator is set. Conjugator, Substituter and Pluralizer can
 * be changed from outside, so set them before tokens are made or texts translated. A missing text
 * is logged and leaves something visible on the screen, while an opening brace without its end
 * throws.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Orvane.Qkit.QLocalization;

/// <summary>Finds texts in a package and fills their placeholders.</summary>
public sealed class FastLocalizer : ILocalizer
{
    private const string kNewlineKey = "nl";
    private const string kZWSPKey = "zwsp";
    private const string Newline = "\n";
    private const char ZeroWidthSpace = '\u200B';

    private static string[] kArticles = ["indefinite", "definite"];
    private static string[] kGenders = ["masc", "fem", "common", "neuter"];
    /// <summary>
    /// "th" and "th_TH" stand in both lists; in Truncate this one wins, so Thai is cut at spaces
    /// and Chinese at zero-width spaces.
    /// </summary>
    private static string[] _whitespaceTruncateLocales = ["th_TH", "th", "ar_EG", "ar"];
    private static string[] _zeroWidthBreakLocales = ["th", "zh", "th_TH", "zh_TW", "zh_CN"];

    private readonly StringPackage _stringPackage;
    private readonly TokenForms _forms;
    /// <summary>
    /// Used as a set of the messages already logged; the value has no meaning.
    /// </summary>
    private readonly ConcurrentDictionary<string, bool> _complaints = [];

    public FastLocalizer(StringPackage stringPackage)
    {
        _stringPackage = stringPackage;
        _forms = new TokenForms(stringPackage);
        Pluralizer = PluralizerFactory.NewPluralizer(null);
    }

    public IConjugator? Conjugator { get; set; }
    public ISubstituter? Substituter { get; set; }
    /// <summary>
    /// A token receives the pluralizer that is set when it is made, so a later change doesn't reach
    /// it through this class.
    /// </summary>
    public IPluralizer Pluralizer { get; set; }

    public ILocale? Locale => _stringPackage.locale;
    public string? LocaleCode => Locale?.Code;
    public string? Language => Locale?.Language;
    public bool LocaleIsRtl => Locale?.IsRtl == true;

    public string T(string? pkg, string? key, Dictionary<string, object?>? replacements = null) => Translate(pkg, key, replacements);
    public ILocalizerToken TK(string pkg, string key, string? attributes = null, int count = QLoc.NO_COUNT) => CreateToken(pkg, key, attributes, count);
    public ILocalizerToken TN(string name, string gender = QLoc.DEFAULT_GENDER) => CreateName(name, gender);

    /// <summary>
    /// Without a bundle the key itself is returned. With a bundle but no text, or an empty one, the
    /// result is the key in square brackets, such as "[title]".
    /// </summary>
    public string Translate(string? bundleName, string? key, Dictionary<string, object?>? replacements = null)
    {
        var text = key;
        if (key != null && _stringPackage.GetBundle(bundleName) is { } bundle)
        {
            text = bundle.strings.GetValueOrDefault(key);
            if (text != null && text.Contains('{'))
            {
                // This comes before Substitute, which has to see the placeholders of the wording
                // that was chosen.
                if (replacements != null) text = _forms.ChooseMessage(bundle, key, text, replacements);
                text = Substitute(text, replacements, key, bundle);
            }
        }
        else Complain($"There is no package of texts named \"{bundleName}\", in which \"{key}\" should stand");
        if (!string.IsNullOrEmpty(text)) return text;
        Complain($"There is no text \"{key}\" in \"{bundleName}\"");
        return "[" + key + "]";
    }

    public ILocalizerToken CreateToken(string bundleName, string key, string? attributes = null, int count = QLoc.NO_COUNT)
    {
        var token = new LocalizerToken { key = key, context = bundleName, count = count, pluralizer = Pluralizer };
        // The defaults go in first, so that the attributes given by the caller can overwrite them
        // below.
        if (_stringPackage.GetBundle(bundleName)?.defaultAttributes.GetValueOrDefault(key) is { } defaults)
        {
            token.SetDefaults(defaults);
        }
        if (string.IsNullOrEmpty(attributes)) return token;
        // The words are compared exactly, without trimming: "definite,plural" sets article and
        // plural, and an unknown word is ignored. A count outranks "singular" and "plural", which
        // take effect when count is NO_COUNT.
        foreach (var attribute in attributes.Split(','))
        {
            if (kArticles.Contains(attribute)) token.article = attribute;
            else if (kGenders.Contains(attribute)) token.gender = attribute;
            else if (attribute is PluralType.SINGULAR or PluralType.PLURAL && count == QLoc.NO_COUNT) token.plural = attribute;
        }
        return token;
    }

    public ILocalizerToken CreateName(string name, string gender = QLoc.DEFAULT_GENDER) => MakeName(name, gender);

    public bool Exists(string? bundleName, string? key) => GetOriginalString(bundleName, key) != "";

    /// <summary>
    /// A missing bundle, key or text gives "". Exists relies on this, so an empty text counts as
    /// absent.
    /// </summary>
    public string GetOriginalString(string? packageName, string? stringKey) =>
        stringKey == null ? "" : _stringPackage.GetBundle(packageName)?.strings.GetValueOrDefault(stringKey) ?? "";

    /// <summary>A noun, which can stand in other texts.</summary>
    public bool IsObject(string? bundleName, string? key) => GetStringAttributes(bundleName, key)?.ContainsKey("object") == true;

    /// <summary>What its author says of it: its gender and article, or what he expects in its places.</summary>
    public IReadOnlyDictionary<string, object?>? GetStringAttributes(string? bundleName, string? stringKey) =>
        Exists(bundleName, stringKey) ? _stringPackage.GetBundle(bundleName)!.defaultAttributes.GetValueOrDefault(stringKey!) : null;

    public ILocalizerContext Context(string bundleName) => new LocalizerContext(this, bundleName);

    /// <summary>Shortens a text near a limit, at a word's end when one is within reach.</summary>
    public string Truncate(string str, int limit, int modRange)
    {
        // A text that ends within the tolerance stays whole, so the result can be longer than
        // limit.
        if (limit + modRange >= str.Length) return str;
        var start = Math.Max(0, limit - modRange);
        var wordBreak = _zeroWidthBreakLocales.Contains(LocaleCode) && !_whitespaceTruncateLocales.Contains(LocaleCode) ? ZeroWidthSpace : ' ';
        // The first break in the window from limit - modRange up to limit + modRange wins. "The
        // quick brown fox" with 10 and 3 is searched from 7, finds the space at 9 and becomes "The
        // quick ...". Without a break the cut falls at limit itself.
        var found = str.AsSpan(start, limit + modRange - start).IndexOf(wordBreak);
        var cut = found < 0 ? Math.Max(0, limit) : start + found;
        return str[..cut] + (str[cut] == ' ' ? " ..." : "...");
    }

    /// <summary>
    /// Values that were filled in aren't searched again, because the search goes on behind the
    /// closing brace of the text. A brace inside a value therefore stays as it is.
    /// </summary>
    private string Substitute(string text, Dictionary<string, object?>? replacements, string messageKey, StringBundle bundle)
    {
        var output = new StringBuilder(text.Length + 16);
        var position = 0;
        var from = 0;
        // Position counts the placeholders from 0, including line breaks and unfilled ones, and
        // tells TokenForms which one it is rendering.
        for (int open; (open = text.IndexOf('{', from)) >= 0; position++)
        {
            var close = text.IndexOf('}', open);
            if (close < 0) throw new FormatException($"\"{messageKey}\" in \"{bundle.name}\" has a {{ without its }}.");
            output.Append(text, from, open - from);
            from = close + 1;
            var name = text.AsSpan(open + 1, close - open - 1).Trim().ToString();
            // A value that opens the text gets a capital: "{fruit} falls" with "apple" gives
            // "Apple falls". A value of one character is left alone.
            if (!TryRender(name, out var value))
            {
                value = "{" + name + "}";
                Complain($"Nobody has filled {value} in the text \"{messageKey}\" of \"{bundle.name}\"");
            }
            else if (open == 0 && value.Length > 1) value = char.ToUpperInvariant(value[0]) + value[1..];
            output.Append(value);
        }
        return output.Append(text, from, text.Length - from).ToString();

        // What can't be filled stays visible as {name}: a screen with a gap tells less than one with a name in it.
        bool TryRender(string name, out string value)
        {
            value = "";
            // An error while a value is made counts as not filled, so one bad value doesn't cost
            // the whole text.
            try
            {
                // The two fixed names come first, so replacements under "nl" or "zwsp" have no
                // effect. A null replacement counts as missing. Plain numbers are written the same
                // in every locale: 1234.5 stays "1234.5".
                if (name == kNewlineKey) value = Newline;
                else if (name == kZWSPKey) value = ZeroWidthSpace.ToString();
                else if (replacements?.GetValueOrDefault(name) is not { } replacement) return false;
                else if ((replacement as LocalizerToken ?? NameFor(name, replacement)) is { } token)
                    value = _forms.GetString(token, position, messageKey, name, bundle, Substituter);
                else value = Convert.ToString(replacement, CultureInfo.InvariantCulture) ?? "";
                if (Conjugator != null && output.Length > 0) value = Contract(output, value);
                return true;
            }
            catch (Exception)
            {
                return false;
            }
        }

        // Whoever fills in a name needn't know that it stands here in a form of its own: "Anna's".
        LocalizerToken? NameFor(string place, object words) =>
            words is string name && bundle.defaultAttributes.GetValueOrDefault(messageKey)?.ContainsKey(place) == true ? MakeName(name) : null;
    }

    private LocalizerToken MakeName(string name, string gender = QLoc.DEFAULT_GENDER) =>
        new() { val = name, gender = gender, isName = true, pluralizer = Pluralizer };

    /// <summary>Once for each: a screen may ask again with every frame.</summary>
    private void Complain(string what)
    {
        // TryAdd succeeds for one caller per message, even when several threads complain at once.
        if (_complaints.TryAdd(what, true)) Debug.LogError(what);
    }

    /// <summary>Takes the last word back from the output and joins it with the value.</summary>
    private string Contract(StringBuilder output, string value)
    {
        // "Gosto de " with the value "o livro": the last space is at 8, the one before it at 5, so
        // the word is "de". The output is cut back to "Gosto " and "do livro" is returned for
        // appending.
        var written = output.ToString();
        var space = written.LastIndexOf(' ');
        var hasSpace = space == written.Length - 1;
        var wordEnd = written.Length;
        if (hasSpace)
        {
            wordEnd = space;
            // A search from -1 isn't allowed, hence the test for a space at the very beginning.
            space = space > 0 ? written.LastIndexOf(' ', space - 1) : -1;
        }
        // Format runs before the output is shortened. If it throws, the output is still whole and
        // TryRender can report the placeholder as unfilled.
        var joined = Conjugator!.Format(written[(space + 1)..wordEnd], value, hasSpace);
        output.Length = space + 1;
        return joined;
    }
}

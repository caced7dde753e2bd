/*
 * Finds wordings by the codes that LocalizerToken.Encode makes. ChooseMessage joins the codes of
 * all tokens in a message and picks the variation that fits; GetString then gives the text of one
 * token, for a noun by way of NounText, which settles the case and tries Fallback when no form
 * fits exactly. Both change the tokens they are given: place, defaults, plural and text stay in
 * them. The placeholder order of each message is remembered in the instance.
 */
using System.Globalization;

namespace Orvane.Qkit.QLocalization;

/// <summary>Chooses among the wordings of a message or a noun the one that fits the grammar around it.</summary>
internal sealed class TokenForms(StringPackage package)
{
    private const char AnyAttribute = '0';
    private const string DefaultCase = "nominative";

    /// <summary>The placeholder names of each message, in order.</summary>
    private readonly Dictionary<(string bundle, string key), string[]> _replacementOrders = [];

    /// <summary>The wording of a message for the tokens that stand in it.</summary>
    public string ChooseMessage(StringBundle bundle, string key, string text, Dictionary<string, object?> replacements)
    {
        if (!bundle.variations.TryGetValue(key, out var variations)) return text;
        bundle.defaultAttributes.TryGetValue(key, out var defaults);
        var code = "";
        var position = 0;
        foreach (var name in PlaceholdersOf(bundle, key, text))
        {
            // A placeholder without a replacement takes no place: in "{a} {b}" with only b given,
            // b stands at 0. A replacement that is no token takes a place but adds nothing to the
            // code.
            if (!replacements.TryGetValue(name, out var value)) continue;
            if (value is LocalizerToken token)
            {
                token.index = position;
                var own = defaults?.GetValueOrDefault(name) as Dictionary<string, object?>;
                if (own != null) token.SetDefaults(own);
                var isNoun = !token.isName && !token.silent;
                // A noun for which nobody gives a number counts as plural; names and silent tokens
                // keep an empty plural.
                if (isNoun && token.count == QLoc.NO_COUNT && token.plural == "" && own?.ContainsKey("count") != true)
                {
                    token.plural = PluralType.PLURAL;
                }
                code += token.Encode();
            }
            position++;
        }
        return variations.TryGetValue(code, out var exact) ? TextOf(exact) : Nearest(variations, code) ?? text;
    }

    /// <summary>The text of a token at its place in a message.</summary>
    public string GetString(
        LocalizerToken token, int position, string messageKey, string placeholder, StringBundle message, ISubstituter? substituter)
    {
        if (message.defaultAttributes.GetValueOrDefault(messageKey)?.GetValueOrDefault(placeholder) is Dictionary<string, object?> defaults)
        {
            token.SetDefaults(defaults);
        }
        if (token.val == null && token.context != null && token.key != null)
        {
            token.val = NounText(token, token.key, position, messageKey, placeholder, message);
        }
        var text = token.ToString();
        if (token.possessive && substituter != null) text = substituter.MakePossessive(text);
        token.val = text.Replace("{nl}", "\n");
        return token.ToString();
    }

    private static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// The pattern with the fewest wildcards in use wins, and of equals the first one met.
    /// </summary>
    private static string? Nearest(Dictionary<string, object?> variations, string code)
    {
        string? nearest = null;
        var smallest = int.MaxValue;
        foreach (var (pattern, text) in variations)
        {
            if (Distance(pattern, code) is not { } distance || distance >= smallest) continue;
            smallest = distance;
            nearest = TextOf(text);
        }
        return nearest;
    }

    /// <summary>
    /// Null means that the pattern does not fit. A '0' in it accepts any character but costs one:
    /// "0004" is 1 away from "Q004", and "P004" does not fit it at all.
    /// </summary>
    private static int? Distance(string pattern, string code)
    {
        if (pattern.Length != code.Length) return null;
        var distance = 0;
        for (var i = 0; i < code.Length; i++)
        {
            if (pattern[i] == code[i]) continue;
            if (pattern[i] != AnyAttribute) return null;
            distance++;
        }
        return distance;
    }

    /// <summary>
    /// The names are kept by bundle and key, so a key must keep the same text as long as this
    /// instance lives. A brace that is never closed ends the search.
    /// </summary>
    private string[] PlaceholdersOf(StringBundle bundle, string key, string text)
    {
        if (_replacementOrders.TryGetValue((bundle.name, key), out var known)) return known;
        var names = new List<string>();
        for (int open = text.IndexOf('{'), close; open >= 0; open = text.IndexOf('{', close))
        {
            close = text.IndexOf('}', open);
            if (close < 0) break;
            names.Add(text[(open + 1)..close]);
        }
        return _replacementOrders[(bundle.name, key)] = [.. names];
    }

    /// <summary>
    /// Throws when the bundle is missing, or when no form is found and the key has no plain text.
    /// </summary>
    private string NounText(LocalizerToken token, string key, int position, string messageKey, string placeholder, StringBundle message)
    {
        var noun = package.GetBundle(token.context) ?? throw new KeyNotFoundException($"No bundle \"{token.context}\".");
        var own = noun.defaultAttributes.GetValueOrDefault(key);
        if (own != null) token.SetDefaults(own);
        if (token.count == QLoc.NO_COUNT && token.plural == "" && own?.ContainsKey("count") != true) token.plural = PluralType.PLURAL;

        var messageCases = message.cases.GetValueOrDefault(messageKey);
        var casesHere = messageCases?.GetValueOrDefault(placeholder) as Dictionary<string, object?>;
        if (casesHere != null)
        {
            // The case codes contain the place, so it must be set before the first Encode. The
            // exact code is tried first, then one without the article, then one with the plural
            // cleared too.
            token.index = position;
            var wanted = casesHere.GetValueOrDefault(token.Encode())
                ?? casesHere.GetValueOrDefault(CodeWithout(token, article: true))
                ?? casesHere.GetValueOrDefault(CodeWithout(token, article: true, plural: true));
            if (wanted != null) token.cases = TextOf(wanted);
        }

        // Encoded anew, because the case may have just been set.
        var code = token.Encode();
        object? form = null;
        if (noun.variations.TryGetValue(key, out var variations) && !variations.TryGetValue(code, out form))
        {
            form = Fallback(token, code, variations, messageCases != null, casesHere);
        }
        return form != null ? TextOf(form) : noun.strings[key];
    }

    /// <summary>
    /// No form has exactly the token's properties: drop the least telling ones, each with the token's place in the
    /// message and without, and take the first form in the fixed order of the last line.
    /// </summary>
    private static object? Fallback(
        LocalizerToken token, string code, Dictionary<string, object?> forms, bool messageHasCases, Dictionary<string, object?>? casesHere)
    {
        // CodeAt moves the token's index, so the place is kept here and put back before the
        // search. Without a place, the code already stands for any position and needs no second
        // try.
        var place = token.index;
        var anywhere = place >= 0 ? CodeAt(LocalizerToken.AnyPosition) : null;

        string? noGenderAnywhere = null, noGender = null;
        if (token.gender != "")
        {
            var gender = token.gender;
            token.gender = "";
            noGenderAnywhere = CodeAt(LocalizerToken.AnyPosition);
            if (place >= 0) noGender = CodeAt(place);
            token.gender = gender;
        }

        string? caseHere = null, caseAnywhere = null;
        if (token.cases == "")
        {
            var article = token.article;
            token.article = "";
            // When the message states no cases at all, the noun is taken as nominative. When it
            // states them only for other placeholders, the case stays empty.
            if (!messageHasCases) token.cases = DefaultCase;
            else if (casesHere != null)
            {
                var noArticleHere = CodeAt(token.gender == "" ? LocalizerToken.AnyPosition : place);
                var wanted = casesHere.GetValueOrDefault(code) ?? casesHere.GetValueOrDefault(noArticleHere);
                if (wanted != null) token.cases = TextOf(wanted);
            }
            caseHere = CodeAt(place);
            caseAnywhere = CodeAt(LocalizerToken.AnyPosition);
            token.article = article;
        }

        string? noArticle = null, noArticleAnywhere = null;
        if (token.article != "")
        {
            var article = token.article;
            token.article = "";
            noArticle = CodeAt(place);
            noArticleAnywhere = CodeAt(LocalizerToken.AnyPosition);
            token.article = article;
        }

        string? noCase = null, noCaseAnywhere = null;
        if (token.cases != "")
        {
            // The case is not put back, so the count codes below are made without one.
            token.cases = "";
            noCase = CodeAt(place);
            noCaseAnywhere = CodeAt(LocalizerToken.AnyPosition);
        }

        string? anyCount = null, anyCountAnywhere = null;
        if (token.plural is not (PluralType.SINGULAR or PluralType.PLURAL))
        {
            // The count has to go first, or Encode would derive "few" or "two" from it again and
            // overwrite the plural.
            token.count = QLoc.NO_COUNT;
            token.plural = PluralType.PLURAL;
            anyCount = CodeAt(place);
            anyCountAnywhere = CodeAt(LocalizerToken.AnyPosition);
        }
        token.index = place;

        // A definite feminine plural at place 0, "Q004", in a message without cases tries "Q0/4",
        // "10/4" and "1004", and near the end "P2/4" and "P204", without article but nominative.
        // Codes that were not made are null and skipped, so reordering this list changes which
        // form wins.
        string?[] order =
        [
            anywhere, noGenderAnywhere, noGender, anyCountAnywhere, anyCount, noCaseAnywhere, noCase,
            noArticleAnywhere, noArticle, caseAnywhere, caseHere,
        ];
        foreach (var candidate in order)
        {
            if (candidate != null && forms.GetValueOrDefault(candidate) is { } form) return form;
        }
        return null;

        string CodeAt(int index)
        {
            token.index = index;
            return token.Encode();
        }
    }

    /// <summary>
    /// Encode reads the fields of the token, so they are emptied for the call and put back
    /// afterwards.
    /// </summary>
    private static string CodeWithout(LocalizerToken token, bool article = false, bool plural = false)
    {
        var (keptArticle, keptPlural) = (token.article, token.plural);
        if (article) token.article = "";
        if (plural) token.plural = "";
        var code = token.Encode();
        (token.article, token.plural) = (keptArticle, keptPlural);
        return code;
    }
}

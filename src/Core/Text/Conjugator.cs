/*
 * Joins a word with the text after it and contracts it with a leading article where the plugin's
 * table has an entry. Format looks for the article with StartsWithArticle, and without a
 * contraction it simply puts the two texts together.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class Conjugator(IConjugatorPlugin plugin) : IConjugator
{
    private const char APOSTROPHE = '\'';

    public IConjugatorPlugin Plugin { get; set; } = plugin;

    public string Format(string antecedent, string replacement, bool useSpace)
    {
        foreach (var (article, contractions) in Plugin.Conjugations)
        {
            if (!StartsWithArticle(replacement, article, out var rest)) continue;
            // The table's keys are in lower case. The first article that fits decides: without an
            // entry for this word no other article is tried.
            if (!contractions.TryGetValue(antecedent.ToLowerInvariant(), out var contraction)) break;
            var form = Plugin.Conjugate(contraction, rest);
            return form.EndsWith(APOSTROPHE) ? form + rest : form + " " + rest;
        }
        return useSpace ? antecedent + " " + replacement : antecedent + replacement;
    }

    private static bool StartsWithArticle(string text, string article, out string rest)
    {
        rest = "";
        if (!text.StartsWith(article, StringComparison.OrdinalIgnoreCase)) return false;
        var length = article.Length;
        // "l'" touches its noun, but "o" needs a space behind it, or it would match "os livros".
        if (!article.EndsWith(APOSTROPHE))
        {
            if (length >= text.Length || text[length] != ' ') return false;
            length++;
        }
        rest = text[length..];
        return true;
    }
}

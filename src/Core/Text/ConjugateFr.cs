/*
 * Holds the French contractions by article and then preposition, and settles those that depend on
 * the word that follows. An entry with a bar carries two forms, between which Conjugate chooses.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class ConjugateFr : IConjugatorPlugin
{
    /// <summary>
    /// Lower case only, since StartsWithVowel lowers the letter before it searches.
    /// </summary>
    internal const string VOWELS = "aàáâäeèéêëiìíîïoòóôöuùúûü";

    /// <summary>Where the form depends on the next word, the one before a vowel stands first.</summary>
    private const char BeforeVowelOrConsonant = '|';

    private static Dictionary<string, Dictionary<string, string>> CONJUGATIONS = new()
    {
        ["le"] = new() { ["de"] = "du", ["à"] = "au" },
        ["les"] = new() { ["de"] = "des", ["à"] = "aux" },
        ["un"] = new() { ["de"] = "d'un" },
        ["une"] = new() { ["de"] = "d'une" },
        ["des"] = new() { ["de"] = "d'|de" },
    };

    public Dictionary<string, Dictionary<string, string>> Conjugations => CONJUGATIONS;

    public string Conjugate(string conjugation, string value)
    {
        var bar = conjugation.IndexOf(BeforeVowelOrConsonant);
        if (bar < 0) return conjugation;
        // For "d'|de", " amis" gives "d'" and "livres" gives "de"; an empty value takes the form
        // after the bar.
        return StartsWithVowel(value.TrimStart()) ? conjugation[..bar] : conjugation[(bar + 1)..];
    }

    internal static bool StartsWithVowel(string text) => text.Length > 0 && VOWELS.Contains(char.ToLowerInvariant(text[0]));
}

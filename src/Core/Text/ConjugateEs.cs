/*
 * Holds the Spanish contractions by article and then preposition: "el" with "de" gives "del".
 */
namespace Orvane.Qkit.QLocalization;

public sealed class ConjugateEs : IConjugatorPlugin
{
    private static Dictionary<string, Dictionary<string, string>> CONJUGATIONS = new()
    {
        ["el"] = new() { ["de"] = "del", ["a"] = "al" },
    };

    public Dictionary<string, Dictionary<string, string>> Conjugations => CONJUGATIONS;
    /// <summary>
    /// Neither form depends on the next word, so value is ignored.
    /// </summary>
    public string Conjugate(string conjugation, string value) => conjugation;
}

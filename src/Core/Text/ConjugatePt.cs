/*
 * Holds the Portuguese contractions that Conjugator looks up: "de" before "o livro" becomes "do
 * livro".
 */
namespace Orvane.Qkit.QLocalization;

public sealed class ConjugatePt : IConjugatorPlugin
{
    private static Dictionary<string, Dictionary<string, string>> CONJUGATIONS = new()
    {
        ["o"] = new() { ["de"] = "do", ["em"] = "no", ["por"] = "pelo", ["a"] = "ao" },
        ["a"] = new() { ["de"] = "da", ["em"] = "na", ["por"] = "pela", ["a"] = "à" },
        ["os"] = new() { ["de"] = "dos", ["em"] = "nos", ["por"] = "pelos", ["a"] = "aos" },
        ["as"] = new() { ["de"] = "das", ["em"] = "nas", ["por"] = "pelas", ["a"] = "às" },
    };

    public Dictionary<string, Dictionary<string, string>> Conjugations => CONJUGATIONS;
    /// <summary>
    /// The words that follow don't change a Portuguese contraction, so value has no influence and
    /// the table's entry is returned as it stands.
    /// </summary>
    public string Conjugate(string conjugation, string value) => conjugation;
}

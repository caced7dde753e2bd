/*
 * Holds the German contractions by article and then preposition: "der" with "in" gives "im". Pairs
 * without a contraction, such as "die" with "in", have no entry.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class ConjugateDe : IConjugatorPlugin
{
    private static Dictionary<string, Dictionary<string, string>> CONJUGATIONS = new()
    {
        ["der"] = new() { ["an"] = "am", ["bei"] = "beim", ["in"] = "im", ["von"] = "vom", ["zu"] = "zum" },
        ["die"] = new() { ["zu"] = "zur" },
        ["das"] = new() { ["an"] = "ans", ["bei"] = "beim", ["in"] = "ins", ["von"] = "vom", ["zu"] = "zum" },
        ["den"] = new() { ["an"] = "am", ["bei"] = "beim", ["in"] = "im", ["von"] = "vom", ["zu"] = "zum" },
    };

    /// <summary>
    /// Hands out the shared table itself, so a change to it reaches all instances.
    /// </summary>
    public Dictionary<string, Dictionary<string, string>> Conjugations => CONJUGATIONS;
    public string Conjugate(string conjugation, string value) => conjugation;
}

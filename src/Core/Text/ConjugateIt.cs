/*
 * Holds the Italian contractions by article and then preposition: "gli" with "di" gives "degli".
 * Each article has an entry for the same six prepositions, and Conjugate returns the form it is
 * given.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class ConjugateIt : IConjugatorPlugin
{
    /// <summary>
    /// The key "l'" includes its apostrophe, as do its forms, so a lookup with a bare "l" finds
    /// nothing.
    /// </summary>
    private static Dictionary<string, Dictionary<string, string>> CONJUGATIONS = new()
    {
        ["le"] = new() { ["a"] = "alle", ["su"] = "sulle", ["con"] = "colle", ["in"] = "nelle", ["di"] = "delle", ["da"] = "dalle" },
        ["lo"] = new() { ["a"] = "allo", ["su"] = "sullo", ["con"] = "collo", ["in"] = "nello", ["di"] = "dello", ["da"] = "dallo" },
        ["il"] = new() { ["a"] = "al", ["su"] = "sul", ["con"] = "col", ["in"] = "nel", ["di"] = "del", ["da"] = "dal" },
        ["gli"] = new() { ["a"] = "agli", ["su"] = "sugli", ["con"] = "cogli", ["in"] = "negli", ["di"] = "degli", ["da"] = "dagli" },
        ["l'"] = new() { ["a"] = "all'", ["su"] = "sull'", ["con"] = "coll'", ["in"] = "nell'", ["di"] = "dell'", ["da"] = "dall'" },
        ["i"] = new() { ["a"] = "ai", ["su"] = "sui", ["con"] = "coi", ["in"] = "nei", ["di"] = "dei", ["da"] = "dai" },
        ["la"] = new() { ["a"] = "alla", ["su"] = "sulla", ["con"] = "colla", ["in"] = "nella", ["di"] = "della", ["da"] = "dalla" },
    };

    public Dictionary<string, Dictionary<string, string>> Conjugations => CONJUGATIONS;
    /// <summary>
    /// The article alone has settled the form, so the next word in value plays no part.
    /// </summary>
    public string Conjugate(string conjugation, string value) => conjugation;
}

namespace Orvane.Qkit.QLocalization;

/// <summary>The possessive of languages that only add an ending, which depends on the last letter.</summary>
public abstract class SuffixSubstituter(string sibilants, string afterSibilant, string afterOther) : ISubstituter
{
    public string MakePossessive(string input) =>
        input.Length == 0 ? input : input + (sibilants.Contains(input[^1]) ? afterSibilant : afterOther);
}

namespace Orvane.Qkit.QLocalization;

/// <summary>One language's contractions.</summary>
public interface IConjugatorPlugin
{
    /// <summary>Article to preposition to contraction. The articles are tried in this order.</summary>
    Dictionary<string, Dictionary<string, string>> Conjugations { get; }

    /// <summary>The form of a contraction before the given words.</summary>
    string Conjugate(string conjugation, string value);
}

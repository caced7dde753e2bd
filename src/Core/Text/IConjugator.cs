namespace Orvane.Qkit.QLocalization;

/// <summary>Joins a word with what follows it, contracted where the language does so ("de le" becomes "du").</summary>
public interface IConjugator
{
    string Format(string antecedent, string replacement, bool useSpace);
}

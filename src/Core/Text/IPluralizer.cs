namespace Orvane.Qkit.QLocalization;

/// <summary>Tells under which of a language's count forms a quantity is written.</summary>
public interface IPluralizer
{
    /// <returns>One of the names in <see cref="PluralType"/>.</returns>
    string DeterminePluralType(double count);
}

namespace Orvane.Qkit.QLocalization;

/// <summary>One, and everything else: the rule of most languages.</summary>
public sealed class PluralDeterminer : IPluralizer
{
    public string DeterminePluralType(double count) => Math.Abs(count) == 1 ? PluralType.SINGULAR : PluralType.PLURAL;
}

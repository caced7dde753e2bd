/*
 * Sizes below 2 are singular: 0, 1.5 and -1, but not 2.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class FrenchPluralDeterminer : IPluralizer
{
    public string DeterminePluralType(double count) => Math.Abs(count) < 2 ? PluralType.SINGULAR : PluralType.PLURAL;
}

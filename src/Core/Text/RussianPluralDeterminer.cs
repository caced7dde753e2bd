/*
 * Takes 1 and 21 as singular but not 11, and shares the Polish rule for few, as in 22.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class RussianPluralDeterminer : IPluralizer
{
    public string DeterminePluralType(double count)
    {
        count = Math.Abs(count);
        if (count % 10 == 1 && count % 100 != 11) return PluralType.SINGULAR;
        return PolishPluralDeterminer.IsFew(count) ? PluralType.FEW : PluralType.PLURAL;
    }
}

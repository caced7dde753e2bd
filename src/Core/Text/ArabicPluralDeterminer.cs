/*
 * Picks the Arabic plural type from the whole part of a count, whatever its sign.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class ArabicPluralDeterminer : IPluralizer
{
    public string DeterminePluralType(double count)
    {
        // 2.9 gives TWO, 103 leaves 3 and gives PLURAL, 11 and 102 give SINGULAR.
        var whole = Math.Truncate(Math.Abs(count));
        if (whole == 2) return PluralType.TWO;
        return whole % 100 is >= 3 and <= 10 ? PluralType.PLURAL : PluralType.SINGULAR;
    }
}

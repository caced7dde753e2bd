namespace Orvane.Qkit.QLocalization;

public sealed class PolishPluralDeterminer : IPluralizer
{
    public string DeterminePluralType(double count)
    {
        count = Math.Abs(count);
        if (count == 1) return PluralType.SINGULAR;
        return IsFew(count) ? PluralType.FEW : PluralType.PLURAL;
    }

    /// <summary>2 to 4, 22 to 24 and so on, but not 12 to 14. A fraction never is.</summary>
    internal static bool IsFew(double count) => count % 10 is 2 or 3 or 4 && count % 100 is not (12 or 13 or 14);
}

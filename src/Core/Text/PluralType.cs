/*
 * Names the plural forms; LocalizerToken.COUNTS needs the same spellings for Encode to find them.
 */
namespace Orvane.Qkit.QLocalization;

public static class PluralType
{
    public const string SINGULAR = "singular";
    public const string PLURAL = "plural";
    public const string TWO = "two";
    public const string FEW = "few";
}

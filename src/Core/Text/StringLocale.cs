/*
 * Splits a code such as "ar_EG" into its language, "ar", which decides the writing direction.
 */
using System.Globalization;

namespace Orvane.Qkit.QLocalization;

public sealed class StringLocale(string code) : ILocale
{
    public string Code { get; set; } = code;
    public string Language => Code.Length >= 2 ? Code[..2] : "";
    public bool IsRtl => Language is "ar" or "fa" or "he" or "ur" or "yi";
}

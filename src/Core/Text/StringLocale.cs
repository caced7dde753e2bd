using System.Globalization;

namespace Orvane.Qkit.QLocalization;

public sealed class StringLocale(string code) : ILocale
{
    public string Code { get; set; } = code;
    public string Language => Code.Length >= 2 ? Code[..2] : "";
    public string Country => Code.Length >= 5 ? Code.Substring(3, 2) : "";
    public CultureInfo CultureInfo => CultureInfo.GetCultureInfo(Code.Replace('_', '-'));
    public bool IsRtl => Language is "he" or "ar";
}

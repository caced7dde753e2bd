using System.Globalization;

namespace Orvane.Qkit.QLocalization;

public interface ILocale
{
    /// <summary>Two letters, such as "de".</summary>
    string Language { get; }
    /// <summary>Language and country, such as "de_DE".</summary>
    string Code { get; set; }
    /// <summary>It is written from right to left.</summary>
    bool IsRtl { get; }
}

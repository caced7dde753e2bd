/*
 * Turns empty text into null, leaving callers one case to test.
 */
namespace Orvane.Ads.Engine;

public static class Utils
{
    public static string? EmptyStringToNull(string? value) => string.IsNullOrEmpty(value) ? null : value;
}

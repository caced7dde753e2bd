/*
 * Turns the current time into text by the current culture's own full date and time pattern.
 */
using System.Globalization;

public static class JXStringHelper
{
    /// <summary>Date and time with milliseconds, for logs.</summary>
    public static string GetNowAsString()
    {
        var format = CultureInfo.CurrentCulture.DateTimeFormat.FullDateTimePattern;
        // HH:mm:ss becomes HH:mm:ss.fff; a pattern without ":ss" stays as it is and shows no
        // milliseconds.
        return JXDateTime.Now.ToString(format.Replace(":ss", ":ss.fff", StringComparison.Ordinal), CultureInfo.CurrentCulture);
    }
}

using System.Runtime.InteropServices;

namespace Stage;

/// <summary>The language in which the player's system speaks.</summary>
public static unsafe partial class SystemLanguage
{
    private const int LongestName = 85;

    /// <summary>Language and, if known, country, such as "de-DE" or "pt_BR"; empty when the system doesn't say.</summary>
    public static string Code
    {
        get
        {
            if (OperatingSystem.IsWindows())
            {
                var name = stackalloc char[LongestName];
                return GetUserDefaultLocaleName(name, LongestName) > 0 ? new string(name) : "";
            }
            // Elsewhere the first of these that is set counts: "de_DE.UTF-8".
            var setting = new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(Environment.GetEnvironmentVariable)
                .FirstOrDefault(value => !string.IsNullOrEmpty(value));
            return setting?.Split('.', '@')[0] is { } code && code is not ("C" or "POSIX") ? code : "";
        }
    }

    // The runtime itself formats the same on every machine and therefore doesn't know.
    [LibraryImport("kernel32.dll")]
    private static partial int GetUserDefaultLocaleName(char* name, int length);
}

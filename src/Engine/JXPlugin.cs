using System.ComponentModel;
using System.Diagnostics;
using System.Reflection;

/// <summary>What the game asks of the machine it runs on. What only a phone has answers as if nothing were there.</summary>
public static class JXPlugin
{
    private static string version = "";

    public static string GetBundleVersion()
    {
        if (version == "")
            version = typeof(JXPlugin).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "Unknown";
        return version;
    }

    public static string GetModel() => "Desktop";

    public static string GetManufacturer() => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    /// <summary>Leaves the game for whatever else the player has open; on a desktop that ends it.</summary>
    public static void ReturnToHomescreen() => Screen.IsClosing = true;

    public static bool IsSpecifiedAppInstalled(string packageName) => false;

    /// <summary>Hands an address to the program that the system has for it.</summary>
    public static Action<string> OpenAddress { get; set; } = static address =>
        Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();

    public static bool IsWebAddress(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is ("http" or "https");

    /// <summary>Opens a page in the player's browser; anything but a web address is refused.</summary>
    public static void OpenWebView(string url, bool fullscreen = false)
    {
        if (!IsWebAddress(url)) return;
        var address = new Uri(url);
        Open(address.AbsoluteUri, $"There is no browser that opens pages of {address.Host}"); // the rest of the address may open the player's data
    }

    /// <summary>Opens a letter in whatever the player writes his mails with; he sends it himself.</summary>
    /// <param name="to">Addresses with commas between them; empty to fill them in there.</param>
    public static void OpenMail(string? to, string subject, string body) => Open(GetMailAddress(to, subject, body), "There is no program that writes mails");

    public static string GetMailAddress(string? to, string subject, string body) =>
        $"mailto:{Uri.EscapeDataString(to ?? "").Replace("%40", "@").Replace("%2C", ",")}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";

    private static void Open(string address, string fault)
    {
        try
        {
            OpenAddress(address);
        }
        catch (Win32Exception error)
        {
            StageLog.Warning($"{fault} (error {error.NativeErrorCode}).");
        }
    }

    /// <summary>Language and country, such as "de_DE".</summary>
    public static string GetDefaultLocale() => SystemLanguage.Code.Replace('-', '_');

    /// <summary>The English name of the system's language, or "Unknown".</summary>
    public static string GetApplicationSystemLanguage() => QLocManager.PreferredLanguage;

    public static MemoryUsage GetMemoryUsage()
    {
        using var process = Process.GetCurrentProcess();
        return new MemoryUsage($"{process.WorkingSet64 / 1024} kB", $"{process.PeakWorkingSet64 / 1024} kB");
    }

    public static int CurrentUnixTime() => (int)TimeUtil.CurrentTimestamp;

    /// <summary>In percent.</summary>
    public static float GetDeviceVolume() => 100;

    public static bool GetHeadsetPluggedIn() => false;

    /// <summary>Memory in use, and at its highest, as the system writes it: "2048 kB".</summary>
    public readonly record struct MemoryUsage(string? rss, string? hwm)
    {
        public float GetRssMb() => Megabytes(rss);

        public float GetHwmMb() => Megabytes(hwm);

        private static float Megabytes(string? text) => StringUtil.ParseFloat(text?.Split(' ')[0], 0) / 1024;
    }
}

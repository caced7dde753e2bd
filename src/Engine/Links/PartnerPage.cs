/// <summary>Pages of others, whose addresses come with the data.</summary>
public static class PartnerPage
{
    /// <summary>Only what comes by a safe way, and never a program.</summary>
    public static bool CanBeOpened(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps;

    /// <summary>In the player's browser. Anything but a safe page is left alone.</summary>
    public static void Open(string? address)
    {
        if (CanBeOpened(address)) JXPlugin.OpenWebView(address!);
    }
}

using Orvane.Qkit.Services.Common;

/// <summary>Hands a few words to the desktop: whatever the player writes to his friends with, he puts them in there.</summary>
public static class NativeShare
{
    /// <summary>Where the player can be met; null while he plays for himself.</summary>
    public static string? Address => OrvaneServicesUrls.Server;

    public static string Invitation => $"{QLoc.T("Game", "Native_Share_Text")} Marzel Match --server {Address}";

    public static void Share(string text) => Clipboard.Text = text;
}

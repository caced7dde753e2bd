using Orvane.Qkit.Services.Common;

/// <summary>Hands a few words to the desktop: whatever the player writes to his friends with, he puts them in there.</summary>
public static class NativeShare
{
    private const string QRT_LEVELS = "native_share_level_wins";
    private const int WinsBetween = 3;

    /// <summary>
    /// Where the player can be met; null while he plays for himself, or at a server on his own machine: nobody else finds that by the same address.
    /// </summary>
    public static string? Address => OrvaneServicesUrls.Server is { } server && !new Uri(server).IsLoopback ? server : null;

    /// <summary>For a card that offers it: after each third win in a row, and after the first win of a level that the publisher names.</summary>
    public static bool ShouldShowNativeShare =>
        Address != null && GameProgressManager.Instance.OrNull() is { ConsecutiveWins: > 0 } progress && (progress.ConsecutiveWins % WinsBetween == 0
            || progress.FirstTimeWonPreviousLevel && JXQRuntime.GetList<string>(QRT_LEVELS)?.Contains($"{progress.LastLevelCompletedIndex}") == true);

    /// <summary>How well he is doing: so many wins in a row, and how far he is.</summary>
    public static string Standing =>
        GameProgressManager.Instance.OrNull() is { } progress ? $"{progress.ConsecutiveWins}_{progress.LastLevelCompletedIndex}" : "";

    public static string Invitation => $"{QLoc.T("Game", "Native_Share_Text")}\nMarzel Match --server {Address?.TrimEnd('/')}";

    public static void Share(string text) => Clipboard.Text = text;
}

using Orvane.Qkit.Services.Common;

/// <summary>The server that the player has chosen in place of the publisher in his own game. It is remembered until he chooses another.</summary>
public static class GameServer
{
    public const string Own = "own";

    private const string Key = "server";

    /// <summary>Its address; empty for the publisher in the player's own game.</summary>
    public static string Chosen => Preferences.GetString(Key);

    /// <param name="url">Null for the one that was chosen last.</param>
    /// <exception cref="FormatException">It can't be used.</exception>
    public static void Choose(string? url)
    {
        if (url is Own)
        {
            Preferences.DeleteKey(Key);
            return;
        }

        var chosen = url ?? Preferences.GetString(Key);
        if (chosen == "") return;
        OrvaneServicesUrls.UseServer(chosen);
        Preferences.Set(Key, chosen);
    }
}

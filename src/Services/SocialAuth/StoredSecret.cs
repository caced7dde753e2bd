using Stage;

namespace Orvane.SocialAuth.Common;

/// <summary>Secrets once stood among the plain preferences. One that is still found there moves to where only the player can read it.</summary>
public static class StoredSecret
{
    /// <inheritdoc cref="SecretStore.Read"/>
    public static string? Read(PreferencesBase preferences, string name)
    {
        if (SecretStore.Read(name) is { } secret) return secret;
        if (!preferences.HasKey(name)) return null;
        var text = preferences.GetString(name);
        if (!SecretStore.Write(name, text)) return text;
        preferences.DeleteKey(name);
        preferences.Save();
        return text;
    }

    /// <summary>Wherever it stands.</summary>
    public static void Delete(PreferencesBase preferences, string name)
    {
        SecretStore.Delete(name);
        preferences.DeleteKey(name);
    }
}

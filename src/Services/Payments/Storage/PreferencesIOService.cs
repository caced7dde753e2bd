/*
 * Keeps each text under one preferences key. GenerateStorageId builds that key for each operation,
 * so changing its form would leave earlier values out of reach. Saving and deleting both call Save
 * at once, so a change doesn't wait for someone else to store it.
 */
namespace Orvane.Payments.IAP.Impl;

/// <summary>Texts among the game's small values, where there are no files.</summary>
public sealed class PreferencesIOService(PreferencesBase prefs, string? prefsPrefix = null) : IOServiceBase
{
    public static bool IsSupported => true;

    /// <summary>
    /// Prefix "p", id "a" and extension "json" give p-a-json.
    /// </summary>
    public override string GenerateStorageId(string id, string? extensionName = null) =>
        string.IsNullOrEmpty(prefsPrefix) ? id : $"{prefsPrefix}-{id}-{extensionName}";

    public override bool SaveString(string? id, string? text, string? extensionName = null)
    {
        if (string.IsNullOrEmpty(id) || string.IsNullOrEmpty(text)) return false;
        try
        {
            prefs.SetString(GenerateStorageId(id, extensionName), text);
            prefs.Save();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public override bool Exists(string id, string? extensionName = null) => prefs.HasKey(GenerateStorageId(id, extensionName));

    public override void Delete(string id, string? extensionName = null)
    {
        // Leaving early spares a Save when there is nothing to remove.
        if (!Exists(id, extensionName)) return;
        prefs.DeleteKey(GenerateStorageId(id, extensionName));
        prefs.Save();
    }

    /// <summary>
    /// A missing key and an empty value both count as failure.
    /// </summary>
    public override Result<string, ErrorInfo> LoadString(string id, string? extensionName = null) =>
        prefs.GetString(GenerateStorageId(id, extensionName)) is { Length: > 0 } text
            ? Result<string, ErrorInfo>.Success(text)
            : Failure($"Failed to load value of key {id}", "There is nothing.");
}

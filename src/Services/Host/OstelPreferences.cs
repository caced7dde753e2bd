using System.Globalization;
using Stage;

namespace Orvane.Core.OstelUtil;

/// <summary>The player's preferences, for code that may not know where they are kept.</summary>
public sealed class OstelPreferences : PreferencesBase
{
    private bool _isChanged;

    public override bool IsChanged => _isChanged;

    public override int GetInt(string key, int defaultValue = 0) => IsKey(key) ? Preferences.GetInt(key, defaultValue) : defaultValue;

    /// <summary>A number that was damaged counts as none, and whoever keeps one there writes the next over it.</summary>
    public override long GetLong(string key, long defaultValue = 0)
    {
        if (!IsKey(key) || Preferences.GetString(key) is not { Length: > 0 } text) return defaultValue;
        if (long.TryParse(text, CultureInfo.InvariantCulture, out var value)) return value;
        StageLog.WarnOnce($"\"{text}\" is kept as {key}, where a whole number belongs. The game goes on with {defaultValue}.");
        return defaultValue;
    }

    public override float GetFloat(string key, float defaultValue = 0) => IsKey(key) ? Preferences.GetFloat(key, defaultValue) : defaultValue;

    public override double GetDouble(string key, double defaultValue = 0) =>
        IsKey(key) && double.TryParse(Preferences.GetString(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public override bool GetBool(string key, bool defaultValue = false) => GetInt(key, defaultValue ? 1 : 0) != 0;
    public override string GetString(string key, string defaultValue = "") => IsKey(key) ? Preferences.GetString(key, defaultValue) : defaultValue;

    public override void SetInt(string key, int value) => Set(key, value);
    public override void SetLong(string key, long value) => Set(key, value.ToString(CultureInfo.InvariantCulture)); // a JSON number would lose the last digits
    public override void SetFloat(string key, float value) => Set(key, value);
    public override void SetDouble(string key, double value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));
    public override void SetBool(string key, bool value) => Set(key, value ? 1 : 0);
    public override void SetString(string key, string value) => Set(key, value);

    public override bool HasKey(string key) => IsKey(key) && Preferences.HasKey(key);

    public override void DeleteKey(string key)
    {
        if (!IsKey(key)) return;
        Preferences.DeleteKey(key);
        _isChanged = true;
    }

    public override void DeleteAll()
    {
        Preferences.DeleteAll();
        _isChanged = true;
    }

    /// <summary>What can't be written stays in memory, and the next save may do better.</summary>
    public override void Save()
    {
        try
        {
            Preferences.Save();
            _isChanged = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // the player has been told
        }
    }

    private void Set(string key, object value)
    {
        if (!IsKey(key)) return;
        Preferences.Set(key, value);
        _isChanged = true;
    }

    private static bool IsKey(string key) => Preconditions.NotNullOrEmpty(key, "key");
}

/*
 * Passes calls on a PreferencesBase object to the static Preferences, so code that is handed the
 * object works on the same values as code that calls Preferences directly. It keeps no state of
 * its own, so several instances show the same values.
 */
using Orvane.Core.Util;

/// <summary>The player's preferences, for code that may not know where they are kept.</summary>
public sealed class EnginePreferences : PreferencesBase
{
    public override bool IsChanged => Preferences.IsChanged;

    public override int GetInt(string key, int defaultValue = 0) => Preferences.GetInt(key, defaultValue);
    public override long GetLong(string key, long defaultValue = 0) => Preferences.GetLong(key, defaultValue);
    public override float GetFloat(string key, float defaultValue = 0) => Preferences.GetFloat(key, defaultValue);
    public override double GetDouble(string key, double defaultValue = 0) => Preferences.GetDouble(key, defaultValue);
    /// <summary>
    /// A truth value is kept as a whole number: the default true goes in as 1, and whatever isn't 0
    /// reads as true, so a stored 2 does too.
    /// </summary>
    public override bool GetBool(string key, bool defaultValue = false) => Preferences.GetInt(key, defaultValue ? 1 : 0) != 0;
    public override string GetString(string key, string defaultValue = "") => Preferences.GetString(key, defaultValue);

    public override void SetInt(string key, int value) => Preferences.Set(key, value);
    public override void SetLong(string key, long value) => Preferences.Set(key, value);
    public override void SetFloat(string key, float value) => Preferences.Set(key, value);
    public override void SetDouble(string key, double value) => Preferences.Set(key, value);
    /// <summary>
    /// Writes the 1 or 0 that GetBool expects; the two must change together.
    /// </summary>
    public override void SetBool(string key, bool value) => Preferences.Set(key, value ? 1 : 0);
    public override void SetString(string key, string value) => Preferences.Set(key, value);

    public override bool HasKey(string key) => Preferences.HasKey(key);
    public override void DeleteKey(string key) => Preferences.DeleteKey(key);
    public override void DeleteAll() => Preferences.DeleteAll();
    /// <summary>
    /// Saving goes through PlayerPrefsUtils, which is given this class's name.
    /// </summary>
    public override void Save() => PlayerPrefsUtils.Save(nameof(EnginePreferences));
}

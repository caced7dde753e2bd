namespace Orvane.Core.Util;

/// <summary>Small named values that stay on this machine.</summary>
public abstract class PreferencesBase
{
    /// <summary>Whether something was written since the last <see cref="Save"/>.</summary>
    public abstract bool IsChanged { get; }

    public abstract int GetInt(string key, int defaultValue = 0);
    public abstract long GetLong(string key, long defaultValue = 0);
    public abstract float GetFloat(string key, float defaultValue = 0);
    public abstract double GetDouble(string key, double defaultValue = 0);
    public abstract bool GetBool(string key, bool defaultValue = false);
    public abstract string GetString(string key, string defaultValue = "");

    public abstract void SetInt(string key, int value);
    public abstract void SetLong(string key, long value);
    public abstract void SetFloat(string key, float value);
    public abstract void SetDouble(string key, double value);
    public abstract void SetBool(string key, bool value);
    public abstract void SetString(string key, string value);

    public abstract bool HasKey(string key);
    public abstract void DeleteKey(string key);
    public abstract void DeleteAll();
    public abstract void Save();
}

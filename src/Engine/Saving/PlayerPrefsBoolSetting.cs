/// <summary>A switch that stays as the player, or a developer, has set it.</summary>
public class PlayerPrefsBoolSetting(string key, string label, bool defaultValue)
{
    public string Label { get; } = label;

    public bool Value
    {
        get => Preferences.GetInt(key, defaultValue ? 1 : 0) != 0;
        set => Preferences.Set(key, value ? 1 : 0);
    }
}

namespace CoreRack;

/// <summary>A level's script says something that no level can be made of.</summary>
public sealed class LevelScriptException(string key, string? value, string expected) : FormatException($"{key} = {value}: expected {expected}")
{
    public string Key { get; } = key;
}

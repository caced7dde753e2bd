namespace CoreRack;

/// <summary>Something in a level's script with which nobody could play it to its end.</summary>
/// <param name="Key">Where it stands; a key that is missing is named, too.</param>
/// <param name="Value">Its value, when the key stands there several times.</param>
public sealed record LevelFault(string Key, string Problem, string? Value = null);

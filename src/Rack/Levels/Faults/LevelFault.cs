namespace CoreRack;

/// <summary>Something in a level's script with which nobody could play it to its end, or not as its maker meant it.</summary>
/// <param name="Key">Where it stands; a key that is missing is named, too.</param>
/// <param name="Value">Its value, when the key stands there several times.</param>
public sealed record LevelFault(string Key, string Problem, string? Value = null)
{
    /// <summary>No reason to keep the level from a player who has it.</summary>
    public bool IsForMaker { get; private init; }

    public static LevelFault ForMaker(string key, string problem, string? value = null) => new(key, problem, value) { IsForMaker = true };
}

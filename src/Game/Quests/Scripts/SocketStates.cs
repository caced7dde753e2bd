/// <summary>How scripts write the states of a spot.</summary>
public static class SocketStates
{
    /// <summary>
    /// Case is ignored, so "CanAfford" and "Unlocked_CanAfford" mean the same; an empty, misspelt
    /// or unknown word gives Locked, without an error.
    /// </summary>
    public static SocketObject.EVisibleState Parse(string text) => text.ToLowerInvariant() switch
    {
        "cannotafford" or "unlocked_cannotafford" => SocketObject.EVisibleState.Unlocked_CannotAfford,
        "canafford" or "unlocked_canafford" => SocketObject.EVisibleState.Unlocked_CanAfford,
        _ => SocketObject.EVisibleState.Locked,
    };
}

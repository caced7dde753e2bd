/// <summary>What the game calls the player.</summary>
public static class PlayerNames
{
    /// <summary>The name that he has told it, else the one by which others know him, else a friendly word.</summary>
    public static string Own =>
        FactoryRevealManager.Instance.OrNull()?.PlayerName is { Length: > 0 } told ? told : GameFacebookWrapper.PlayerName ?? QLoc.T("Dialogs", "PlayerName");
}

/// <summary>What the game calls the player.</summary>
public static class PlayerNames
{
    /// <summary>The name that he has told it, or a friendly word.</summary>
    public static string Own => FactoryRevealManager.Instance.OrNull()?.PlayerName is { Length: > 0 } told ? told : QLoc.T("Dialogs", "PlayerName");
}

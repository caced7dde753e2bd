/// <summary>What the game calls the player.</summary>
public static class PlayerNames
{
    public static string Own => QLoc.T("Dialogs", "PlayerName");
}

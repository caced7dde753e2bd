/// <summary>Asks whether the player wants to leave the game.</summary>
public static class ExitGameQuestion
{
    /// <summary>Null when no dialog can open now.</summary>
    public static JXDialog? Open() => throw new NotImplementedException();
}

/// <summary>The store, the tutorial and the wait for a purchase, for whoever wants to know.</summary>
public static partial class JXGameNotifications
{
    public static event Action? FriendGiftAccepted;
    public static void RaiseFriendGiftAccepted() => FriendGiftAccepted.Tell();

    /// <summary>The tutorial leads the player by the hand (true) or lets go.</summary>
    public static event Action<bool>? FTUEOnRails;
    public static void RaiseFTUEOnRails(bool enabled) => FTUEOnRails.Tell(enabled);

    public static event Action<JXGameState>? JXGameStateEnter;
    public static void RaiseJXGameStateEnter(JXGameState state) => JXGameStateEnter.Tell(state);
}

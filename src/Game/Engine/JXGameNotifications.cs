/// <summary>The store, the tutorial and the wait for a purchase, for whoever wants to know.</summary>
public static class JXGameNotifications
{
    public static event Action<string, int>? MarketOpen;
    public static void RaiseMarketOpen(string categoryId, int categoryItemCount) => MarketOpen?.Invoke(categoryId, categoryItemCount);

    public static event Action? MarketClose;
    public static void RaiseMarketClose() => MarketClose?.Invoke();

    public static event Action? FriendGiftAccepted;
    public static void RaiseFriendGiftAccepted() => FriendGiftAccepted?.Invoke();

    /// <summary>The tutorial leads the player by the hand (true) or lets go.</summary>
    public static event Action<bool>? FTUEOnRails;
    public static void RaiseFTUEOnRails(bool enabled) => FTUEOnRails?.Invoke(enabled);

    public static event Action<bool>? ShowSpinner;
    public static void RaiseShowSpinner(bool show) => ShowSpinner?.Invoke(show);

    /// <summary>A purchase hides the HUD behind a spinner (true), or has ended.</summary>
    public static event Action<bool>? ShowOnlySpinner;
    public static void RaiseShowOnlySpinner(bool show) => ShowOnlySpinner?.Invoke(show);

    public static event Action? CollidersAdded;
    public static void RaiseAdditionalColliders() => CollidersAdded?.Invoke();
}

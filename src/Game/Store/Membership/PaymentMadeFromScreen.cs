namespace MarzelMatch.Subscription;

/// <summary>Why the player is thanked, which also decides what he gets at once.</summary>
public enum PaymentMadeFromScreen
{
    Renewal = 0,
    StoreOrProfile = 1,

    /// <summary>Out of moves.</summary>
    OOM = 2,

    /// <summary>Out of lives.</summary>
    OOL = 3,
}

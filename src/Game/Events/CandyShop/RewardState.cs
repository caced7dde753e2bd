public enum RewardState
{
    Available,
    SoldOut,

    /// <summary>Packed away: its time is over.</summary>
    NotAvailable,
}

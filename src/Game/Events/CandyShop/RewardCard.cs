/// <summary>One of the stall's offers.</summary>
/// <param name="Id">Of its record.</param>
/// <param name="Rewards">One to four.</param>
/// <param name="CandyRequired">Its price in sweets.</param>
/// <param name="Inventory">How often it can be bought.</param>
/// <param name="TimeDuration">The seconds after which it is packed away; 0 for never.</param>
public sealed record RewardCard(string Id, IReadOnlyList<GameReward> Rewards, int CandyRequired, int Inventory, long TimeDuration)
{
    public bool IsTimed => TimeDuration > 0;
}

/// <summary>What a player gets in place of a reward that he can't use.</summary>
public class GameRewardFallbackDef(string rewardId, float? conversionRate = null, int? overrideAmount = null)
{
    public string RewardId { get; } = rewardId;
    public float? ConversionRate { get; } = conversionRate;
    public int? OverrideAmount { get; } = overrideAmount;

    public int GetQuantity(int sourceQuantity) =>
        OverrideAmount ?? (ConversionRate is { } rate ? (int)MathF.Ceiling(rate * sourceQuantity) : 0);
}

namespace Game.PowerUpDiscount;

public abstract class PowerUpDiscountEventManager : EventTypeManager
{
    public static PowerUpDiscountEventManager? Instance => null;

    /// <summary>How much the use of each tool counts; from then on only what stands here does (GameProgressManager, OnPowerUpUsed).</summary>
    public Dictionary<string, int> PowerUpUsagePoints { get; } = [];
}

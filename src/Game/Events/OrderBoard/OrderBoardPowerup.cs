/// <summary>
/// A gadget of the workshop, which one sets off by hand: as soon as its cogwheels are found, a few times for nothing, then for what one has or buys.
/// </summary>
public sealed class OrderBoardPowerup
{
    private const string Plays = "lifetime_play_count";

    /// <summary>Its place among the others, which also says its price.</summary>
    public int Index { get; init; }

    public string PowerupId { get; init; } = "";
    public int TotalGears { get; init; }
    public int TotalFreePlays { get; init; }

    public int GearsCollected { get; set; }

    /// <summary>How often it was ever set off.</summary>
    public int LifetimePlayCount { get; private set; }

    public bool IsUnlocked => GearsCollected == TotalGears;

    public bool IsFreePlayAvailable => LifetimePlayCount < TotalFreePlays;

    public bool IsInventoryAvailable => IsFreePlayAvailable || GamePowerupManager.Instance.OrNull()?.GetPowerupCount(PowerupId) > 0;

    /// <summary>In gold.</summary>
    public int BuyAmount => OrderBoardPowerupManager.GetPowerupCost(this);

    public void Fire()
    {
        LifetimePlayCount++;
        OrderBoardMachineManager.Instance.OrNull()?.DebugLoadObPowerupV2(PowerupId);
    }

    public BlobSaveDictionary GetBlobDataToSave() => new() { { Plays, LifetimePlayCount } };

    public void RestoreFromBlobData(JsonMap data) => LifetimePlayCount = OrvaneUtil.GetOrDefault(data, Plays, 0);
}

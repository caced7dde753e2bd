/*
 * Holds the progress towards the current chest and writes it to and reads it from the player's
 * save. BeginAnew sets up the first chest of an event, and the event manager changes the values as
 * points come in.
 */
namespace Game.PowerUpDiscount;

/// <summary>How far it is to the next chest, and what that one asks for and holds.</summary>
public sealed class PowerUpDiscountContext : EventTypeContext
{
    private const string CurrentKey = "cp", TargetKey = "tp", RewardKey = "ra", CountKey = "msc";

    /// <summary>
    /// The chest number is added to the lasting keys, and BeginAnew leaves it alone, so numbering
    /// goes on across events.
    /// </summary>
    protected override IEnumerable<string> Lasting => [.. base.Lasting, CountKey];

    public int CurrentPoints { get; set; }
    public int TargetPoints { get; set; }

    /// <summary>Coins.</summary>
    public int RewardAmount { get; set; }

    /// <summary>The number of the chest, over all events.</summary>
    public int MilestoneCount { get; set; } = 1;

    protected override void BeginAnew()
    {
        (CurrentPoints, TargetPoints, RewardAmount) =
            (0, ((PowerUpDiscountEventManager)manager!).GetTargetPoints(), JXProtoDatabase.GetSetting("coin_reward_starting"));
        // Comes after the assignment, so that the new target is the one counted.
        StatManager.TrackMilestone($"new_powerup_discount_milestone_{MilestoneCount}", $"{TargetPoints}");
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(CurrentKey, CurrentPoints);
        data.Add(TargetKey, TargetPoints);
        data.Add(RewardKey, RewardAmount);
        data.Add(CountKey, MilestoneCount);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        // A missing key leaves the property as it was, so MilestoneCount, for instance, stays at
        // 1.
        CurrentPoints = OrvaneUtil.GetOrDefault(savedData, CurrentKey, CurrentPoints);
        TargetPoints = OrvaneUtil.GetOrDefault(savedData, TargetKey, TargetPoints);
        RewardAmount = OrvaneUtil.GetOrDefault(savedData, RewardKey, RewardAmount);
        MilestoneCount = OrvaneUtil.GetOrDefault(savedData, CountKey, MilestoneCount);
    }
}

/*
 * Turns one pair of item and amount into the texts and the picture of a reward's cell. Initialize
 * fills it all at once, and IsCurrency later tells SendRewards which flight the cell takes.
 */
using System.Globalization;

/// <summary>One of the rewards of a finished room.</summary>
public class ZoneCompleteRewardCellViewModel : ViewModelBase
{
    public string Item { get; private set; } = "";

    public string Amt { get; private set; } = "";

    public string IconName { get; private set; } = "";

    public bool IsCurrency { get; private set; }

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        // With anything but such a pair in front, the properties stay as they were and nobody is
        // notified.
        if (models is not [KeyValuePair<string, int> reward, ..]) return;
        (Item, Amt) = (reward.Key, reward.Value.ToString(CultureInfo.InvariantCulture));
        string[] currencies = [GameProtoDatabase.GetSoftCostCurrencyName(), GameProtoDatabase.GetHardCostCurrencyName(), JXInventory.SUGAR_ITEM];
        var money = currencies.Contains(Item) ? JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryItem>(Item) : null;
        IsCurrency = money != null;
        // The currency's icon comes first, then that of a power-up with the same id; if neither is
        // found, the name is empty.
        IconName = money?.icon ?? JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(Item)?.iconName ?? "";
        if (Object.GetBelow<RewardTip>(true) is { } tip) tip.Reward = GameReward.OfItem(reward.Key, reward.Value);
        NotifyAllPropertiesChanged();
    }
}

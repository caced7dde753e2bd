/*
 * Gives one reward row its picture and amount, taken from the name and count that Initialize
 * receives; heart icons read as hours, others as a plain amount.
 */
using System.Globalization;

namespace Game.Subscription.VM;

/// <summary>One of the things that a month brings.</summary>
public class SubscriptionReward_ViewModels : ViewModelBase
{
    private KeyValuePair<string, int> _itemAndAmount = new("", 0);

    public string IconName => _itemAndAmount.Key;

    /// <summary>Lives without end count in hours.</summary>
    public string Amount => IconName == "" ? "" : QLoc.T2(
        "Dialogs", IconName is "icn_heart_002" or "heart-endless" ? "Incentive_Reward_Hours_Duration" : "Incentive_Reward_Amount", "amount",
        _itemAndAmount.Value.ToString(CultureInfo.InvariantCulture));

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        // Other models leave the empty pair in place. The item is stored before the notification,
        // so bindings read the new values.
        if (models is [KeyValuePair<string, int> item, ..]) _itemAndAmount = item;
        base.Initialize(parent, models);
        NotifyAllPropertiesChanged();
    }
}

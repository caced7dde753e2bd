/// <summary>A field of Lumara's wheel.</summary>
public sealed class LumaraBonusWheelSlot : SocialDailyBonusWheelSlot
{
    public void SetItemIcon(LumaraReward reward) => SetItemIcon(reward.Icon, reward.Quantity, reward.FormattedQuantity);
}

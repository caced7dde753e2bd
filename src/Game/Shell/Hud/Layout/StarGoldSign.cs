/// <summary>Behind the points of the three stars, what all of them bring as long as the player has never had them on this level.</summary>
internal sealed class StarGoldSign : Component
{
    protected override void OnEnabled()
    {
        var (sign, gold) = (Object.Find("StarGold")!, PendingLevelRewards.GoldForThreeStars);
        sign.IsActive = gold > 0;
        sign.GetBelow<Label>(true)!.Text = LocaleFormatter.formatNumber(gold);
    }
}

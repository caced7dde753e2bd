/// <summary>Somebody whom the player has invited plays now. There is gold for that, and the newcomer gets a life as a welcome.</summary>
public sealed class InboxItemRewardFromInvite(string fromId, int pingPongCounter) : InboxItem(fromId, pingPongCounter)
{
    private const int Welcome = 2;

    public override InboxItemType ItemType => InboxItemType.RewardFromInvite;
    public override InboxItem? Answer => CreateItemFromSelf(InboxItemType.LivesReceived, Welcome);

    public override bool ButtonAction()
    {
        if (JXInventoryManager.Instance.OrNull() is not { } inventory) return false;
        inventory.Add(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(), FacebookGiftingManager.InviteRewardAmount, "game_grant/invite_interstitial_MFS/claim_send");
        StatManager.TrackCount("dialog", "invite_interstitial_MFS", "reward_send", "invite_interstitial_MFS", 1);
        return true;
    }
}

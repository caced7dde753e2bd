/// <summary>Somebody whom the player has invited plays now. What he gets for that lies on a sheet of its own, and the letter goes with it.</summary>
public sealed class InboxItemRewardFromInvite(string fromId, int pingPongCounter) : InboxItem(fromId, pingPongCounter)
{
    public override InboxItemType ItemType => InboxItemType.RewardFromInvite;
    public override string? CircleCategory => null;

    public override bool ButtonAction()
    {
        InviteRewardManager.Instance.OrNull()?.ShowInviteRewards();
        JXEngineNotifications.RaiseClearAndReopenTabbedHud(); // its tab shows what it was like before
        return false;
    }
}

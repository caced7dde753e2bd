/// <summary>A life from somebody who plays with the player. He has had his thanks already.</summary>
public sealed class InboxItemSendLifeToGameFriend(string fromId, int pingPongCounter) : InboxItem(fromId, pingPongCounter)
{
    public override InboxItemType ItemType => InboxItemType.SendLifeToGameFriend;
    public override bool HasRoom => HasRoomForLife;
    public override (string Picture, HUDElementType? Purse) Gift => ("heart", HUDElementType.LIVES);
    public override string? CircleCategory => null;

    public override bool ButtonAction()
    {
        if (!TakeLife()) return false;
        StatManager.TrackCount("community", "inbox", "accept_lives", FromId, 1);
        StatManager.TrackCount("life", "earn", "game_grant", "send_lives", "first_send", GameProgressManager.GetLastUnlockedLevelName(), "", 1);
        return true;
    }
}

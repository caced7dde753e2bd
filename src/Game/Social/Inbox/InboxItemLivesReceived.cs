/// <summary>A life from a friend. He gets one back, and that ends it.</summary>
public sealed class InboxItemLivesReceived(string fromId, int pingPongCounter) : InboxItem(fromId, pingPongCounter)
{
    public override InboxItemType ItemType => InboxItemType.LivesReceived;
    public override bool HasRoom => HasRoomForLife;
    public override (string Picture, HUDElementType? Purse) Gift => ("heart", HUDElementType.LIVES);
    public override string? CircleCategory => "send_lives";
    public override InboxItem? Answer => PingPongCounter > 0 ? CreateItemFromSelf(InboxItemType.LivesReceived, AnswerCounter) : null;

    public override bool ButtonAction()
    {
        if (!TakeLife()) return false;
        StatManager.TrackCount("life", "earn", "game_grant", "send_lives", "first_send", GameProgressManager.GetLastUnlockedLevelName(), "", 1);
        return true;
    }
}

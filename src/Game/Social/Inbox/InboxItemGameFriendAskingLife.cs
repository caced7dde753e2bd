/// <summary>Somebody who plays with the player would like a life. It costs the player none.</summary>
public sealed class InboxItemGameFriendAskingLife(string fromId, int pingPongCounter) : InboxItem(fromId, pingPongCounter)
{
    public override InboxItemType ItemType => InboxItemType.GameFriendAskingLife;
    public override string? CircleCategory => null;
    public override InboxItem? Answer => PingPongCounter > 0 ? CreateItemFromSelf(InboxItemType.SendLifeToGameFriend, 0) : null;

    public override bool ButtonAction() => true;
}

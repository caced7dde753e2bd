/// <summary>A friend would like a life. It costs the player none.</summary>
public sealed class InboxItemAskForLives(string fromId, int pingPongCounter) : InboxItem(fromId, pingPongCounter)
{
    public override InboxItemType ItemType => InboxItemType.AskForLives;
    public override string? CircleCategory => "ask_for_lives_mfs";
    public override InboxItem? Answer => PingPongCounter > 0 ? CreateItemFromSelf(InboxItemType.LivesReceived) : null;

    public override bool ButtonAction() => true;
}

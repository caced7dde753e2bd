/// <summary>A few moves for the beginning of the next level. Whoever sends some to a friend who has been away gets a life back.</summary>
public sealed class InboxItemSendMoves(string fromId, int pingPongCounter) : InboxItem(fromId, pingPongCounter)
{
    public const string Powerup = "powerup_sent_moves";

    public override InboxItemType ItemType => InboxItemType.SendMoves;
    public override string? CircleCategory => "send_moves_interstitial_mfs";
    public override (string Picture, HUDElementType? Purse) Gift => ("moves-3", null);
    public override InboxItem? Answer => PingPongCounter > 0 ? CreateItemFromSelf(InboxItemType.LivesReceived, AnswerCounter) : null;

    /// <summary>How many there are, this game says, not the sender.</summary>
    protected override object?[] Words => [.. base.Words, "1", (int)JXProtoDatabase.GetSetting("Orchel_powerup_sent_moves_amount")];

    public override bool ButtonAction() => GamePowerupManager.Instance.OrNull()?.AwardPowerup(Powerup, 1, "game_grant/send_move_interstitial_MFS") == true;
}

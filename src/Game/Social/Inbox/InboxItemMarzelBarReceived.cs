/// <summary>A bar of chocolate from a friend. Nobody keeps one for long.</summary>
public sealed class InboxItemMarzelBarReceived(string fromId, int pingPongCounter) : InboxItem(fromId, pingPongCounter)
{
    private const int ITEM_EXPIRATION = 172800;

    public override InboxItemType ItemType => InboxItemType.MarzelBarReceived;
    public override string? CircleCategory => "send_marzelbar";
    public override (string Picture, HUDElementType? Purse) Gift => (MarzelBarManager.MARZEL_BAR_ICON_NAME, HUDElementType.MARZEL_BAR);
    public override InboxItem? Answer => PingPongCounter > 0 ? CreateItemFromSelf(InboxItemType.MarzelBarReceived, AnswerCounter) : null;
    public override bool HasRoom => MarzelBarManager.Instance.OrNull()?.IsMarzelBarWalletFull == false;
    public override long? SecondsLeft => Math.Min(ITEM_EXPIRATION, CreatedAt + ITEM_EXPIRATION - JXTime.CurrentUnix());

    /// <summary>Where none will go in, it waits.</summary>
    public override bool ButtonAction()
    {
        if (MarzelBarManager.Instance.OrNull() is not { } bars) return false;
        if (bars.IsMarzelBarWalletFull)
        {
            JXGenericDialog.OpenLocalized("GoldenTicket_MaxCapMarzelBar_Title", "GoldenTicket_MaxCapMarzelBar_Body", "OK");
            return false;
        }

        bars.AwardMarzelBar(1, SourceType.Friend, FromId);
        StatManager.TrackCount("dialog", "inbox", "click_collect", "marzel_bar", FromId, 1);
        return true;
    }
}

/// <summary>A bar of chocolate for a friend. A machine that has just paid some has as many for friends.</summary>
public sealed class MFSModelSendMarzelBar : MFSModel
{
    /// <summary>
    /// Read once, when the model is created, and 0 without a manager. It is the limit of the
    /// selection and the number in the subtitle, so both follow when it shrinks.
    /// </summary>
    private int _left = MarzelBarManager.Instance.OrNull()?.SugarMachineDrop ?? 0;

    public override string mfsType => "inbox_SendMarzelBar";
    public override string Kingdom => "send_marzelbar_interstitial_MFS";
    public override string Picture => MarzelBarManager.MARZEL_BAR_ICON_NAME;

    public override int GetMaxCellSelectionAllowed() => _left;
    public override int GetFeatureCooldown() => JXProtoDatabase.GetSetting("sendMarzelbar_recipient_cooldown") * SecondsOfHour;

    public override string GetSubTitle() => QLoc.T2("Dialogs", "MFS_inbox_SendMarzelBar_subtitle", "num", _left);

    protected override async Task<List<string>?> Send(FacebookGiftingManager gifts, IReadOnlyList<string> userIds)
    {
        var reached = await gifts.SendRequestsToInbox(userIds,
            InboxItem.CreateItemFromSelf(InboxItemType.MarzelBarReceived, customData: StatsOf(userIds.Count)),
            mfsType);
        // Only bars that reached somebody are used up: with 5 left, 3 friends chosen and 2
        // reached, 3 remain. A null result costs none.
        _left -= reached?.Count ?? 0;
        return reached;
    }
}

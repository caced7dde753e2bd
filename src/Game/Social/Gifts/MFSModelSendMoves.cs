/// <summary>A few moves for friends who haven't played for days: that makes it easier to come back.</summary>
public sealed class MFSModelSendMoves : MFSModel
{
    public override string mfsType => "inbox_SendMoves";
    public override string Kingdom => "send_move_interstitial_MFS";
    public override string Picture => "moves-3";

    private static int DaysAway => JXProtoDatabase.GetSetting("sendMoveInterstitial_master_lapse_days");

    public override int GetFeatureCooldown() => JXProtoDatabase.GetSetting("sendMoveInterstitial_master_recipient_cooldown") * SecondsOfHour;

    public override bool ShouldPrune(Friend friend) => string.IsNullOrEmpty(friend.Level);
    public override string Describe(Friend friend) => $"{Say("MFS_CardDescription_SendMoves")} {friend.Level}";

    /// <summary>Who hasn't told when he was last there isn't away, and the computer's players need no help to come back.</summary>
    public static bool IsAway(Friend friend) => !friend.IsComputer && friend.LastOnline > 0 && friend.NumDaysSinceLastOnline >= DaysAway;

    protected override bool IsAmong(Friend friend) => IsAway(friend);

    protected override Task<List<string>?> Send(FacebookGiftingManager gifts, IReadOnlyList<string> userIds) =>
        gifts.SendRequestsToInbox(userIds, InboxItem.CreateItemFromSelf(InboxItemType.SendMoves, customData: StatsOf(userIds.Count)), mfsType);
}

/// <summary>Asks people of the circle who don't play yet to join in.</summary>
public sealed class MFSModelSendInvites : MFSModel
{
    public override string mfsType => "SendInvite";
    public override string Kingdom => "invite_interstitial_MFS";
    /// <summary>
    /// Replaces the list to choose from, so only friends who don't play yet can be invited.
    /// </summary>
    protected override IEnumerable<Friend> People => SocialManager.NonAppUserFriends.Values;

    /// <summary>
    /// The setting is in hours and the result in seconds: 24 becomes 86400.
    /// </summary>
    public override int GetFeatureCooldown() => JXProtoDatabase.GetSetting("inviteinterstitial_master_recipient_cooldown") * SecondsOfHour;

    /// <summary>
    /// With a reward of zero or less no number is promised, and the subtitle of the base class
    /// stands.
    /// </summary>
    public override string GetSubTitle() =>
        FacebookGiftingManager.InviteRewardAmount > 0 ? QLoc.T2("Dialogs", "InviteReward_SubTitle", "num", FacebookGiftingManager.InviteRewardAmount) : base.GetSubTitle();

    protected override Task<List<string>?> Send(FacebookGiftingManager gifts, IReadOnlyList<string> userIds) => gifts.SendNormalRequests(userIds, mfsType);
}

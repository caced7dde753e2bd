/// <summary>Asks people of the circle who don't play yet to join in.</summary>
public class MFSModelSendInvites : MFSModel
{
    /// <summary>Under which it is remembered who was invited.</summary>
    public const string Feature = "SendInvite";

    /// <summary>When all play, nobody is left to be asked; only to a server somebody can still come whom it doesn't know.</summary>
    public static bool IsPossible => InviteRewardManager.InviteEnabled && (NativeShare.Address != null || IsAnybodyLeft);

    public override string mfsType => Feature;
    public override string Kingdom => "invite_interstitial_MFS";

    /// <summary>Who sits at the table already: those who came when the player had invited them.</summary>
    public virtual IEnumerable<string> Meter => InviteRewardManager.InviteRewardsEnabled ? InviteRewardManager.Instance.OrNull()?.getmeter() ?? [] : [];

    public override MfsFilterType Filter => MfsFilterType.NON_APP_USERS;

    private static bool IsAnybodyLeft => SocialManager.IsFacebookAuthenticated && new MFSModelSendInvites().KnowsAnybody;

    public static void Open()
    {
        if (!GameHelper.GenericOnlineCheck()) return;
        if (NativeShare.Address == null || IsAnybodyLeft) Dialogs.OpenOnce(new ArcadeMFSDialog(new MFSModelSendInvites { ClassValue = "maphud" }));
        else Dialogs.OpenOnce(new NativeShareDialog("maphud"));
    }

    public override int GetFeatureCooldown() => InviteRewardManager.RecipientCooldown * SecondsOfHour;
    public override int GetNumUsersShown() => JXProtoDatabase.GetSetting("inviteInterstitial_numberOfInvite");

    public override string GetSubTitle() =>
        InviteRewardManager.InviteRewardsEnabled
            ? QLoc.T2("Dialogs", "InviteReward_SubTitle", "num", InviteRewardManager.GetRewardAmount())
            : base.GetSubTitle();

    protected override MFSPadding Arrange(List<Friend> players, List<Friend> others) => new MFSPaddingNonAppUserOnly(players, others, 0, 0);

    protected override Task<List<string>?> Send(FacebookGiftingManager gifts, IReadOnlyList<string> userIds) =>
        gifts.SendNormalRequests(userIds, mfsType, StatsOf(userIds.Count));
}

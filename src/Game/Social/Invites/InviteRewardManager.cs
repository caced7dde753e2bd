using Orvane.Core.JsonUtil;

/// <summary>What the player gets for friends whom he has invited and who came. It waits until he takes it, all at once.</summary>
public sealed class InviteRewardManager : Manager<InviteRewardManager>, IUserBlobCallbacks2
{
    public const int MAX_METER_SLOTS = 5;

    private const string Rewards = "inviterewarddata";
    private const string BK_REWARD_TYPE = "reward_type";
    private const string BK_REWARD_USERID = "reward_userid";
    private const string BK_REWARD_QUANTITY = "reward_quantity";
    private const string CLAIMED_REWARD_METER = "claimed_reward_meter";
    private const string QUEUED_REWARD_METER = "queued_reward_meter";
    private const string REWARD_METER_ARRAY = "reward_meter_array";
    private const string EnabledSetting = "inviteinterstitial_master_enabled";
    private const string RewardAmountSetting = "inviteinterstitial_master_reward_amount";
    private const string CooldownSetting = "inviteinterstitial_master_recipient_cooldown";

    /// <summary>A life that the newcomer gets; it goes back and forth once more than others.</summary>
    private const int WelcomeBounces = 2;

    private readonly OrderedDictionary<string, InviteReward> pendingRewards = [];
    private readonly List<string> meterSlots = [];
    private int _queuedrewardMeter;

    public enum RewardType
    {
        HardCurrency = 0,

        /// <summary>In hours.</summary>
        UnlimitedLife = 1,
        Wheelbarrow = 2,
        Shovel = 3,
    }

    public static bool InviteEnabled => (int)JXProtoDatabase.GetSetting(EnabledSetting) > 0;
    public static bool InviteRewardsEnabled => InviteEnabled && GetRewardAmount() > 0;

    /// <summary>In hours, until the same friend can be invited again.</summary>
    public static int RecipientCooldown => JXProtoDatabase.GetSetting(CooldownSetting);

    /// <summary>How many have come and were rewarded, ever.</summary>
    public int ClaimedRewardMeter { get; private set; }

    /// <summary>Who came, the first first.</summary>
    public IReadOnlyList<InviteReward> PendingRewards => [.. pendingRewards.Values];

    /// <summary>In gold, for everybody who comes.</summary>
    public static int GetRewardAmount() => JXProtoDatabase.GetSetting(RewardAmountSetting);

    /// <summary>The last few who came, the oldest first.</summary>
    public IReadOnlyList<string> getmeter() => meterSlots;

    /// <summary>Somebody came. Each is worth it once.</summary>
    public void QueueSingleReward(string userID)
    {
        if (!InviteRewardsEnabled) return;
        _queuedrewardMeter++;
        pendingRewards.TryAdd(userID, new InviteReward(userID, RewardType.HardCurrency, GetRewardAmount()));
    }

    /// <summary>Shows who came. Whichever way the player leaves that sheet, he has what it gives.</summary>
    public void ShowInviteRewards()
    {
        foreach (var letter in InboxManager.Instance.OrNull()?.InboxItems ?? [])
            // Older games kept nothing but a letter for each.
            if (letter.ItemType == InboxItemType.RewardFromInvite && !pendingRewards.ContainsKey(letter.FromId)) QueueSingleReward(letter.FromId);
        Dialogs.OpenOnce(new InviteRewardsDialog(PendingRewards));
    }

    /// <summary>All that waits is his. The save that says so knows of the letter that is gone, too, and of the lives that he sends.</summary>
    /// <param name="sendWelcomeGift">Everybody who came gets a life from him.</param>
    public void ClaimReward(bool sendWelcomeGift)
    {
        var inbox = InboxManager.Instance.OrNull();
        JXGameManager.SaveTogether(() =>
        {
            foreach (var reward in pendingRewards.Values)
            {
                Grant(reward);
                ClaimedRewardMeter++;
                meterSlots.Add(reward.friendUserid);
                if (sendWelcomeGift) inbox.OrNull()?.AddAnswer(reward.friendUserid, InboxItemType.LivesReceived, WelcomeBounces);
            }

            if (meterSlots.Count > MAX_METER_SLOTS) meterSlots.RemoveRange(0, meterSlots.Count - MAX_METER_SLOTS);
            pendingRewards.Clear();
            inbox.OrNull()?.RemoveInboxItems(InboxItemType.RewardFromInvite);
        });
        JXGameManager.CloudSyncNow();
        inbox.OrNull()?.SendAnswers();
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var rewards = new BlobSaveDictionary();
        foreach (var (friend, reward) in pendingRewards)
            rewards.Add(
                friend, new BlobSaveDictionary { { BK_REWARD_USERID, friend }, { BK_REWARD_TYPE, (int)reward.type }, { BK_REWARD_QUANTITY, reward.quantity } });
        var meter = new BlobSaveList();
        foreach (var friend in meterSlots) meter.Add(friend);
        return new()
        {
            { Rewards, rewards },
            { CLAIMED_REWARD_METER, ClaimedRewardMeter },
            { QUEUED_REWARD_METER, _queuedrewardMeter },
            { REWARD_METER_ARRAY, meter }
        };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        pendingRewards.Clear();
        foreach (var saved in (OrvaneUtil.GetDictionary(data, Rewards) ?? []).Values.OfType<JsonMap>())
            if (OrvaneUtil.GetOrDefault(saved, BK_REWARD_USERID, "") is { Length: > 0 } friend)
                pendingRewards[friend] = new InviteReward(
                    friend, (RewardType)OrvaneUtil.GetOrDefault(saved, BK_REWARD_TYPE, 0), OrvaneUtil.GetOrDefault(saved, BK_REWARD_QUANTITY, 0));
        (ClaimedRewardMeter, _queuedrewardMeter) =
            (OrvaneUtil.GetOrDefault(data, CLAIMED_REWARD_METER, 0), OrvaneUtil.GetOrDefault(data, QUEUED_REWARD_METER, 0));
        meterSlots.Clear();
        meterSlots.AddRange((OrvaneUtil.GetList<string>(data, REWARD_METER_ARRAY) ?? []).Where(static friend => friend != "").TakeLast(MAX_METER_SLOTS));
    }

    private static void Grant(InviteReward reward)
    {
        switch (reward.type)
        {
            case RewardType.HardCurrency:
                var gold = GameProtoDatabase.GetHardCostCurrencyName();
                JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, gold, reward.quantity, Reason(gold));
                break;
            case RewardType.UnlimitedLife:
                GameLivesManager.Instance.OrNull()?.ActivateInfiniteLives(reward.quantity, false, true, null);
                StatManager.TrackCount("life", "unlimited_life", "game_grant", "invite_interstitial_MFS", $"{reward.quantity}", 1);
                break;
            case RewardType.Wheelbarrow: GamePowerupManager.Instance.OrNull()?.AwardPowerup("powerup_basket", reward.quantity, Reason("wheelbarrow")); break;
            case RewardType.Shovel: GamePowerupManager.Instance.OrNull()?.AwardPowerup("powerup_shovel", reward.quantity, Reason("shovel")); break;
        }

        string Reason(string item) =>
            StatManager.econReasonField("game_grant", "invite_interstitial_MFS", "claim_send", item, reward.friendUserid, "", "", "", $"{reward.quantity}");
    }

    /// <param name="friendUserid">By what name the circle knows who came.</param>
    public sealed record InviteReward(string friendUserid, RewardType type, int quantity);
}

/// <summary>What the player has had from links, and why he got nothing.</summary>
public partial class IncentivizedLinksManager
{
    /// <summary>
    /// The cap holds only for what is written: the list in memory may grow longer, and
    /// GetBlobDataToSave drops the surplus.
    /// </summary>
    private const int MAX_FAIL_LOGS_TO_SAVE = 30;
    private const string Rewarded = "incentivizedLinksRewarded";
    private const string Failed = "failedLinkGrants";
    private const string CampaignName = "campaignName";
    private const string TimestampKey = "timestamp";
    private const string RewardKey = "reward";
    private const string Reason = "reason";

    /// <summary>
    /// Keyed by campaign name. GrantActiveCampaign refuses a name found here as claimed, and Grant
    /// adds with TryAdd, so a name that stands here is not paid again.
    /// </summary>
    private Dictionary<string, CampaignEntry> _linksRewarded = [];
    private List<CampaignEntry> _failedGrantLogs = [];

    /// <summary>Each has a sentence of its own.</summary>
    public enum LinkFailure
    {
        /// <summary>
        /// The names of these members end up in text keys: Offline asks for
        /// "IncentivizedLinks_FailDialog_Offline", so renaming one needs a text under the new key.
        /// </summary>
        Offline = 0,
        Expired = 1,
        Claimed = 2,
        Inactive = 3,
        Platform = 4,
        Ineligible = 5,
        Invalid = 6,
        Crowded = 7,
    }

    /// <param name="campaign">Noted in the save, if given.</param>
    public void ShowLinkFailure(LinkFailure failure, CampaignEntry? campaign = null)
    {
        if (campaign != null)
        {
            _failedGrantLogs.Add(campaign);
            JXGameManager.SaveUserBlobImmediate(true);
        }

        // An undefined number would otherwise become part of the key: 9 would ask for
        // "IncentivizedLinks_FailDialog_9". It is shown as Inactive instead.
        var reason = Enum.IsDefined(failure) ? failure : LinkFailure.Inactive;
        JXGenericDialog.QueueLocalized("IncentivizedLinks_FailDialog_Title", $"IncentivizedLinks_FailDialog_{reason}", "IncentivizedLinks_FailDialog_Button");
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var rewarded = new BlobSaveDictionary();
        foreach (var (name, campaign) in _linksRewarded)
            rewarded.Add(name, new BlobSaveDictionary { { RewardKey, campaign.Reward }, { TimestampKey, campaign.Timestamp } });
        // The order decides what survives the cut: of 35 entries, the last 5 in CampaignEntry's
        // own order stay out of the save.
        _failedGrantLogs.Sort();
        var failed = new BlobSaveList();
        foreach (var campaign in _failedGrantLogs.Take(MAX_FAIL_LOGS_TO_SAVE))
            failed.Add(new BlobSaveDictionary { { CampaignName, campaign.Name }, { Reason, campaign.FailReason }, { TimestampKey, campaign.Timestamp } });
        return new BlobSaveDictionary { { Rewarded, rewarded }, { Failed, failed } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        // Saved rewards replace those in memory as a whole. A value that is no map still gives an
        // entry, with no reward and timestamp 0, so its campaign stays claimed.
        if (OrvaneUtil.GetDictionary(data, Rewarded) is { } rewarded)
            _linksRewarded = rewarded.ToDictionary(static pair => pair.Key, static pair => Restore(pair.Key, pair.Value as JsonMap ?? []));
        if (data.GetValueOrDefault(Failed) is not JsonList failed) return;
        var saved = failed.OfType<JsonMap>().Select(static entry => Restore(OrvaneUtil.GetOrDefault(entry, CampaignName, ""), entry));
        // Failures are merged, not replaced. Union keeps the first of two equal entries, so the
        // one in memory wins and restoring the same data twice adds nothing.
        _failedGrantLogs = [.. _failedGrantLogs.Union(saved, new CampaignComparer()).Order()];
    }

    private static CampaignEntry Restore(string name, JsonMap values) => new()
    {
        Name = name,
        Reward = OrvaneUtil.GetOrDefault(values, RewardKey, ""),
        FailReason = OrvaneUtil.GetOrDefault(values, Reason, ""),
        Timestamp = OrvaneUtil.GetOrDefault(values, TimestampKey, 0L),
    };

    private sealed class CampaignComparer : IEqualityComparer<CampaignEntry>
    {
        /// <summary>
        /// The timestamp alone makes two entries equal, and the hash below must rest on the same
        /// value for Union to find them.
        /// </summary>
        public bool Equals(CampaignEntry? one, CampaignEntry? other) => one?.Timestamp == other?.Timestamp;
        public int GetHashCode(CampaignEntry campaign) => campaign.Timestamp.GetHashCode();
    }
}

using System.Globalization;

public partial class IncentivizedLinksManager
{
    /// <summary>What a link gives, and under which conditions. Of those that are over only the outcome is kept.</summary>
    public sealed class CampaignEntry : IComparable<CampaignEntry>
    {
        /// <summary>The platform that every machine counts as.</summary>
        private const string Platform = "android";

        public string Name { get; init; } = "";

        /// <summary>"Reward_Inv_Gold-20,Reward_Inv_Sugar-5"</summary>
        public string Reward { get; init; } = "";

        public int MaxTotalClaims { get; init; }

        /// <summary>By the publisher's clock, when it was read.</summary>
        public long Timestamp { get; init; }

        public string FailReason { get; set; } = "";

        private long _startTime;
        private long _expirationTime;
        private Dictionary<string, bool> _eligiblePlatforms = [];

        /// <summary>Nobody means everybody.</summary>
        private HashSet<string> _eligiblePids = [];

        /// <summary>Null for what isn't whole, gives nothing that this game knows, or is about another campaign.</summary>
        public static CampaignEntry? CreateCampaignEntryFromBlob(JsonMap data, string name)
        {
            var campaign = new CampaignEntry
            {
                Name = OrvaneUtil.GetOrDefault(data, CampaignName, ""),
                Reward = string.Join(',', Texts("rewards")),
                MaxTotalClaims = OrvaneUtil.GetOrDefault(data, "maxTotalClaims", 0),
                Timestamp = JXTime.CurrentServerTimeWithOffset,
                _startTime = OrvaneUtil.GetOrDefault(data, "startTime", 0L),
                _expirationTime = OrvaneUtil.GetOrDefault(data, "expirationTime", 0L),
                _eligiblePlatforms = (OrvaneUtil.GetDictionary(data, "eligiblePlatforms") ?? []).ToDictionary(
                    static pair => pair.Key, static pair => pair.Value is true),
                _eligiblePids = [.. Texts("eligiblePIDs")],
            };
            var isWhole = campaign.Name == name && campaign._startTime > 0 && campaign._expirationTime > campaign._startTime && campaign.MaxTotalClaims > 0
                && GameRewardManager.ParseRewards(campaign.Reward).Count > 0 && campaign._eligiblePlatforms.Count > 0;
            return isWhole ? campaign : null;

            IEnumerable<string> Texts(string key) => (data.GetValueOrDefault(key) as JsonList ?? []).OfType<string>();
        }

        /// <summary>Tells the player if he doesn't get it.</summary>
        public bool MeetsGrantRequirements(long totalClaims, string? playerId = null)
        {
            playerId ??= JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture);
            if (Timestamp < _startTime) return Fail(LinkFailure.Inactive, "This link has not been activated yet.");
            if (Timestamp >= _expirationTime) return Fail(LinkFailure.Expired, "This link has expired.");
            if (!IsEligiblePlatform()) return Fail(LinkFailure.Platform, "This link is not available on this platform.");
            if (_eligiblePids.Count > 0 && !_eligiblePids.Contains(playerId)) return Fail(LinkFailure.Ineligible, "This PID is not in list of eligible PIDS.");
            return totalClaims < MaxTotalClaims || Fail(LinkFailure.Expired, "Maximum claims reached.");
        }

        public bool IsEligiblePlatform() => _eligiblePlatforms.GetValueOrDefault(Platform);

        /// <summary>Newest first.</summary>
        public int CompareTo(CampaignEntry? other) => other == null ? -1 : other.Timestamp.CompareTo(Timestamp);

        internal bool Fail(LinkFailure failure, string reason)
        {
            FailReason = reason;
            Instance.OrNull()?.ShowLinkFailure(failure, this);
            return false;
        }
    }
}

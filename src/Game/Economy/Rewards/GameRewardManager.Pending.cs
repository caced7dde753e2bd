/// <summary>Rewards that wait until they are collected, by who promised them, and the list of what was given.</summary>
public partial class GameRewardManager
{
    private const string kBlobPendingRewards = "pendingRewards";
    private const string kBlobLatestReward = "latestReward";
    private const string kBlobGrantedRewards = "grantedRewardsLog";
    private const int kMaxlogRecords = 100;
    private const long kWeekInSeconds = 604800;

    public void AddPendingReward(string? id, string? amountOrDuration, SourceType sourceType = SourceType.Debug, TaxonomyWrapper? customTaxonomy = null,
        string? sourceCategoryId = null) => AddPendingReward(GameReward.Create(id, amountOrDuration, sourceType, customTaxonomy, sourceCategoryId));

    public void AddPendingReward(GameReward? reward)
    {
        if (reward == null) return;
        if (!_pendingRewardsDict.TryGetValue(reward.Source, out var rewards)) _pendingRewardsDict.Add(reward.Source, rewards = []);
        rewards.Add(reward);
        _latestReward = reward;
    }

    public static bool IsRewardValid(string rewardName) => JXProtoDatabase.GetDataByTypeAndId<ProtoGameReward>(rewardName) != null;

    public List<GameReward> GetPendingRewards(SourceType source) => _pendingRewardsDict.TryGetValue(source, out var rewards) ? rewards : [];

    public bool HasPendingRewards(SourceType source) => GetPendingRewards(source).Count > 0;

    public bool HasAnyPendingRewards() => _pendingRewardsDict.Values.Any(rewards => rewards.Count > 0);

    /// <summary>They leave the list before they are given: no save in between holds them twice. Answers what they were.</summary>
    public IReadOnlyList<GameReward> GrantPendingRewards(SourceType source)
    {
        GameReward[] waiting = [.. GetPendingRewards(source)];
        JXGameManager.SaveTogether(() =>
        {
            ClearPendingRewards(source);
            foreach (var reward in waiting)
            {
                if (string.IsNullOrEmpty(reward?.RewardId)) continue;
                GrantRewardImmediate(reward);
                onRewardGranted.Tell(reward);
            }

            _latestReward = null;
        });
        return waiting;
    }

    /// <summary>The first that is of the same kind and amount.</summary>
    public void GrantMatchingPendingReward(SourceType source, GameReward matchReward)
    {
        var rewards = GetPendingRewards(source);
        if (rewards.Find(reward => reward.Matches(matchReward)) is not { } found) return;
        rewards.Remove(found);
        GrantRewardImmediate(found);
        onRewardGranted.Tell(found);
        JXGameManager.SaveUserBlobImmediate();
    }

    public void ClearPendingRewards(SourceType source)
    {
        if (!_pendingRewardsDict.TryGetValue(source, out var rewards)) return;
        rewards.Clear();
        _latestReward = null;
        JXGameManager.RequestSaveUserBlob();
    }

    public void LogRewardGrant(GameReward reward) =>
        _grantedRewards.Add(
            new GrantedReward(reward.RewardId ?? "", reward.AmountOrDuration ?? "", JXTime.CurrentUnix(), reward.Source.ToString(), reward.SourceCategoryId));

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary();
        if (_latestReward != null) section.Add(kBlobLatestReward, _latestReward.GetBlobDataToSave());
        var pending = new BlobSaveList();
        foreach (var reward in _pendingRewardsDict.Values.SelectMany(rewards => rewards)) pending.Add(reward.GetBlobDataToSave());
        section.Add(kBlobPendingRewards, pending);
        var log = new BlobSaveList();
        _grantedRewards = [.. _grantedRewards.OrderByDescending(entry => entry.Timestamp)];
        foreach (var entry in _grantedRewards.Where(entry => entry.Reward != "").Take(kMaxlogRecords))
            log.Add(new BlobSaveDictionary
            {
                { "reward", entry.Reward },
                { "amount", entry.Amount },
                { "source", entry.Source },
                { "sourceCategoryId", entry.SourceCategoryId },
                { "timestamp", entry.Timestamp },
            });
        section.Add(kBlobGrantedRewards, log);
        SaveThemes(section);
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _latestReward = OrvaneUtil.GetDictionary(data, kBlobLatestReward) is { } latest ? GameReward.CreateFromBlob(latest) : null;
        _pendingRewardsDict.Clear();
        foreach (var reward in (data.GetValueOrDefault(kBlobPendingRewards) as JsonList ?? []).OfType<JsonMap>())
            AddPendingReward(GameReward.CreateFromBlob(reward));
        var oldest = JXTime.CurrentUnix() - 2 * kWeekInSeconds;
        _grantedRewards =
        [
            .. (data.GetValueOrDefault(kBlobGrantedRewards) as JsonList ?? []).OfType<JsonMap>()
                .Select(entry => new GrantedReward(OrvaneUtil.GetOrDefault(entry, "reward", "")!, OrvaneUtil.GetOrDefault(entry, "amount", "")!,
                    OrvaneUtil.GetOrDefault(entry, "timestamp", 0L), OrvaneUtil.GetOrDefault(entry, "source", nameof(SourceType.Invalid))!,
                    OrvaneUtil.GetOrDefault(entry, "sourceCategoryId", (string?)null)))
                .Where(entry => entry.Timestamp > oldest),
        ];
        RestoreThemes(data);
    }

    public sealed record GrantedReward(string Reward, string Amount, long Timestamp, string Source, string? SourceCategoryId);
}

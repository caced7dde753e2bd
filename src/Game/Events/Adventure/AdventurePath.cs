using System.Globalization;

/// <summary>One of the ways up: its levels, what lies beside them, and how far the player is.</summary>
public sealed class AdventurePath
{
    private string? _levelSetId;

    /// <summary>For screens that are shown without an event.</summary>
    public static AdventurePath Example
    {
        get
        {
            var path = new AdventurePath();
            path.InitializeFromData(new() { PathId = "brook", PathLocKey = "CYOA_001_Brook_Name", PathDescriptionLocKey = "CYOA_001_Brook_Description" }, null);
            return path;
        }
    }

    public string Id { get; private set; } = "";

    /// <summary>Null for one that was begun and that the event no longer has.</summary>
    public AdventurePathData? Data { get; private set; }

    /// <summary>At its end.</summary>
    public List<AdventureEventReward> PathRewards { get; } = [];

    /// <summary>On the way, by the step that has them.</summary>
    public Dictionary<int, AdventureMilestoneRewards> MilestoneRewards { get; } = [];

    /// <summary>The next level, from 0; their number when all are won.</summary>
    public int CurrentLevelIndex { get; private set; }

    public ECompletionStatus CompletionStatus { get; set; }

    /// <summary>Where the player saw himself last.</summary>
    public int LastKnownNodeIndex { get; set; }

    /// <summary>One that this path doesn't know gives its usual levels.</summary>
    public string? LevelSetId
    {
        get => string.IsNullOrEmpty(_levelSetId) ? Data?.DefaultLevelSet : _levelSetId;
        set => _levelSetId = Data != null && Data.SupportedLevelSets?.Contains(value) != true ? Data.DefaultLevelSet : value;
    }

    public ProtoRegion? Region => JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>(LevelSetId);
    public int TotalLevels => Region?.levels?.Length ?? 0;
    public bool IsComplete => CurrentLevelIndex >= TotalLevels;
    public bool IsAtLastLevel => CurrentLevelIndex + 1 == TotalLevels;
    public bool IsActiveAdventure => AdventureEventFeatureManager.Instance.OrNull() is { } manager && manager.CurrentAdventurePathId == Id;
    public bool IsLastSelectedAdventure => AdventureEventFeatureManager.Instance.OrNull() is { } manager && manager.LastSelectedAdventureId == Id;

    /// <summary>At its end; "" when there is none.</summary>
    public string StickerId => PathRewards.Find(static reward => reward.RewardType == GameRewardType.Sticker)?.Extra ?? "";

    public string PathHumanName => QLoc.T("Dialogs", Data?.PathLocKey ?? "");
    public string PathHumanDescription => QLoc.T2("Dialogs", Data?.PathDescriptionLocKey ?? "", "pathName", PathHumanName);

    public ProtoArcadeLevel? GetLevelForIndex(int index) => Region?.levels is { } levels && index >= 0 && index < levels.Length ? levels[index] : null;

    public ProtoArcadeLevel? GetCurrentLevel() => GetLevelForIndex(CurrentLevelIndex);

    public List<AdventureEventReward> GetMilestoneRewardsAtLevel(int index) =>
        index == TotalLevels - 1 ? PathRewards : MilestoneRewards.TryGetValue(index, out var milestone) ? milestone.Rewards : [];

    /// <summary>The next box from that step on; behind the last one, what waits at the end.</summary>
    public List<AdventureEventReward> GetNextRewards(int startIndex, out int nextIndex)
    {
        var next = MilestoneRewards.Keys.Where(index => index >= startIndex).DefaultIfEmpty(TotalLevels - 1).Min();
        nextIndex = next;
        return MilestoneRewards.TryGetValue(next, out var milestone) ? milestone.Rewards : PathRewards;
    }

    public void InitializeFromData(AdventurePathData data, AdventureRewardItem[]? rewards)
    {
        (Id, Data, _levelSetId) = (data.PathId ?? "", data, data.DefaultLevelSet);
        if (rewards == null) return;
        MilestoneRewards.Clear();
        PathRewards.Clear();
        foreach (var item in rewards.Where(item => item.PathId == Id))
        {
            if (item.Level <= 0)
            {
                PathRewards.Add(AdventureEventReward.Of(item));
                continue;
            }

            if (!MilestoneRewards.TryGetValue(item.Level - 1, out var milestone)) MilestoneRewards.Add(item.Level - 1, milestone = new(item.Level, []));
            milestone.Rewards.Add(AdventureEventReward.Of(item));
        }
    }

    /// <summary>A level is won: one step further. The answer is what lies there.</summary>
    public List<AdventureEventReward> AdvanceLevel()
    {
        if (IsComplete) return [];
        var reached = Math.Min(CurrentLevelIndex + 1, TotalLevels - 1);
        var found = IsAtLastLevel ? PathRewards : MilestoneRewards.TryGetValue(reached, out var milestone) ? milestone.Rewards : [];
        if (IsAtLastLevel) PathRewards.ForEach(reward => reward.LevelIndex = CurrentLevelIndex);
        CurrentLevelIndex++;
        if (IsComplete) CompletionStatus = ECompletionStatus.COMPLETE_UNCLAIMED;
        return found;
    }

    public void ResetProgress() => (CurrentLevelIndex, CompletionStatus, LastKnownNodeIndex) = (0, ECompletionStatus.NONE, 0);

    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { "id", Id },
        { "current_level", CurrentLevelIndex },
        { "completion_status", CompletionStatus.ToString() },
        { "playerpin_index", LastKnownNodeIndex.ToString(CultureInfo.InvariantCulture) },
        { "level_set", _levelSetId },
    };

    public void RestoreFromBlobData(JsonMap data)
    {
        Id = OrvaneUtil.GetOrDefault(data, "id", "")!;
        CurrentLevelIndex = Math.Max(0, OrvaneUtil.GetOrDefault(data, "current_level", 0));
        CompletionStatus =
            Enum.TryParse<ECompletionStatus>(OrvaneUtil.GetOrDefault(data, "completion_status", ""), out var status) ? status : ECompletionStatus.NONE;
        LastKnownNodeIndex = StringUtil.ParseInt(OrvaneUtil.GetOrDefault(data, "playerpin_index", ""), 0);
        _levelSetId = OrvaneUtil.GetOrDefault(data, "level_set", (string?)null);
    }
}

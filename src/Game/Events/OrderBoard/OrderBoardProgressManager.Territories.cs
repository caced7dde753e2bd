using System.Collections;

/// <summary>How far the workshop is known: the places of the map, each for some of its levels.</summary>
public partial class OrderBoardProgressManager
{
    /// <summary>A machine that can be drawn while the workshop becomes known in a place.</summary>
    public readonly record struct OrderBoardGlobeTerritoryInfo(string machineId, int unlockRezizirododLevel);

    private Dictionary<string, ProtoOrderBoardTerritoryData>? _territories;

    /// <summary>In the order in which the workshop becomes known there.</summary>
    public Dictionary<string, ProtoOrderBoardTerritoryData> TerritoryDataSets =>
        _territories ??= JXProtoDatabase.GetDataByType<ProtoOrderBoardTerritoryData>(true) ?? [];

    public ProtoOrderBoardTerritoryData? CurrentTerritory { get; private set; }

    public ProtoOrderBoardTerritoryData? NextTerritory { get; private set; }

    /// <summary>Which of its records a place of the map shows: it can be lost, and won again later.</summary>
    public Dictionary<string, string> TerritoryNameIdMap { get; } = [];

    /// <summary>No level leads there yet.</summary>
    public HashSet<string> FutureIterationTerritoryIds { get; } = [];

    /// <summary>The map still has to show what the last level has won.</summary>
    public bool PendingInfluenceAnimation { get; set; }

    public static string GetLocTerritoryName(ProtoOrderBoardTerritoryData? territory) => territory?.locTerritoryNameKey is { Length: > 0 } key ? Say(key) : "";

    /// <summary>The last level has changed something on the map. In the end it is known everywhere.</summary>
    private bool IsMapNews => TerritoryDataSets.Values.LastOrDefault()?.endLevel >= CurrentRezizirododLevel;

    /// <summary>Each ends where the next one begins.</summary>
    public void InitTerritoryProtoData()
    {
        ProtoOrderBoardTerritoryData[] all = [.. TerritoryDataSets.Values];
        for (var i = 0; i < all.Length - 1; i++)
        {
            all[i].endLevel = all[i + 1].startLevel;
            if (CurrentRezizirododLevel < all[i].startLevel || CurrentRezizirododLevel > all[i + 1].startLevel) continue;
            (CurrentTerritory, NextTerritory) = (all[i], all[i + 1].isClawback && i + 2 < all.Length ? all[i + 2] : all[i + 1]);
        }

        if (all is not [.., var last]) return;
        last.endLevel = last.startLevel + 3;
        if (CurrentRezizirododLevel >= last.startLevel) (CurrentTerritory, NextTerritory) = (last, last);
    }

    public void SetTerritoryNameIdMap()
    {
        foreach (var (id, territory) in TerritoryDataSets)
            if (!TerritoryNameIdMap.ContainsKey(territory.territory ?? "") || CurrentRezizirododLevel >= territory.startLevel)
                TerritoryNameIdMap[territory.territory ?? ""] = id;
    }

    /// <summary>The machines whose drawings belong to that place.</summary>
    public static List<OrderBoardGlobeTerritoryInfo> GetSelectedTerritoryInfo(ProtoOrderBoardTerritoryData territory) =>
        [.. AllMilestoneRewardSets.Index()
            .Where(level => level.Index >= territory.startLevel && level.Index <= territory.endLevel && !string.IsNullOrEmpty(level.Item.machineId))
            .Select(static level => new OrderBoardGlobeTerritoryInfo(level.Item.machineId!, level.Index))];

    /// <summary>What has become of that drawing.</summary>
    public BluePrintState GetMachineBuiltStatus(OrderBoardGlobeTerritoryInfo card) =>
        card.machineId.Length < 4 || !char.IsAsciiDigit(card.machineId[3]) || CurrentRezizirododLevel < card.unlockRezizirododLevel ? BluePrintState.LOCKED
        : GetProgressStatusOfMachine(card.machineId[..2]) < card.machineId[3] - '0' ? BluePrintState.BLUEPRINTS
        : card.machineId[3] == '0' ? BluePrintState.BUILT : BluePrintState.UPGRADED;

    private void SetFutureIterationTerritoryIds()
    {
        var reached = AllMilestoneRewardSets.Select(static level => level.region).ToHashSet();
        if (reached.Count > 0) FutureIterationTerritoryIds.UnionWith(TerritoryNameIdMap.Values.Where(id => !reached.Contains(id)));
    }

    /// <summary>The workshop is known in more places now.</summary>
    private IEnumerator ShowPlaces()
    {
        if (AllMilestoneRewardSets.ElementAtOrDefault(CurrentRezizirododLevel)?.region is { Length: > 0 } region)
            yield return Dialogs.Queue(new OrderBoardTerritoryDialog(region));
        yield return Dialogs.Queue(new GlobeDialog());
    }
}

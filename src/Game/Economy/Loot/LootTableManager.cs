/// <summary>Rolls the tables of the game's data by their ids, and gives the player what came.</summary>
public class LootTableManager : Manager<LootTableManager>, IUserBlobCallbacks2
{
    private readonly Dictionary<string, LootTable> runtimeTables = [];

    public List<ProtoLootDrop> RollDoobers(string lootTableName) => Collect(lootTableName, table => table.DequeueRandomRoll());

    /// <summary>What the next roll will bring.</summary>
    public List<ProtoLootDrop> PeekDoobers(string lootTableName) => Collect(lootTableName, table => table.PeekRandomRoll());

    public List<ProtoLootDrop> GetPotentialRewards(string lootTableName) =>
        runtimeTables.TryGetValue(lootTableName, out var table) ? [.. table.ProtoTable.drops.Where(LootTable.FilterDrop)]
            : throw new KeyNotFoundException("Loot table not found: " + lootTableName);

    public void GrantRewards(ProtoLootDrop[] rewards, string statName, string statGenus)
    {
        foreach (var reward in rewards) GrantReward(reward, statName, statGenus, "");
    }

    public void GrantReward(ProtoLootDrop reward, string statPhylum, string statGenus, string statFamily)
    {
        if (reward.infiniteLife) GrantLives(reward.amount, statPhylum, statGenus, statFamily);
        else if (!string.IsNullOrEmpty(reward.powerup))
        {
            if (GamePowerupManager.Instance.OrNull() is { } powerups)
                powerups.AwardPowerup(reward.powerup, reward.amount,
                    StatManager.econReasonField("game_grant", statPhylum, powerups.GetPowerupName(reward.powerup), statFamily, statGenus));
        }
        else if (!string.IsNullOrEmpty(reward.currencyItem))
        {
            var reason = StatManager.econReasonField("game_grant", statPhylum, reward.currencyItem, statFamily, statGenus);
            if (reward.currencyItem == MarzelBarManager.MARZEL_BAR_ITEM_NAME)
                MarzelBarManager.Instance.OrNull()?.AwardMarzelBar(reward.amount, SourceType.LootTable, reasonOverride: reason);
            else
                JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, reward.currencyItem, reward.amount, reason);
        }

        else if (!string.IsNullOrEmpty(reward.socketItem))
        {
            SocketManager.Instance.OrNull()?.GrantSocketItem(reward.socketItem, SocketManager.KeystoneReason.Default, null, true);
        }

        JXGameManager.RequestSaveUserBlob();
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary();
        foreach (var (id, table) in runtimeTables) section.Add(id, new BlobSaveDictionary { { "rs", table.RandomSeed }, { "uc", table.UseCount } });
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        MakeTables();
        foreach (var (id, value) in data)
        {
            if (value is not JsonMap saved || !runtimeTables.TryGetValue(id, out var table)) continue;
            var (seed, used) = (OrvaneUtil.GetOrDefault(saved, "rs", table.RandomSeed), OrvaneUtil.GetOrDefault(saved, "uc", table.UseCount));
            if (seed is >= 0 and < int.MaxValue - LootTable.SlotsPerQueue && used is >= 0 and < LootTable.SlotsPerQueue)
                (table.RandomSeed, table.UseCount) = (seed, used);
        }
    }

    protected override void OnFirstRun()
    {
        MakeTables();
        JXEngineNotifications.GameDidLoad += GenerateQueues;
    }

    protected override void OnDestroyed() => JXEngineNotifications.GameDidLoad -= GenerateQueues;

    private static void GrantLives(int hours, string phylum, string genus, string family)
    {
        if (hours <= 0 || GameLivesManager.Instance.OrNull() is not { } lives) return;
        lives.ActivateInfiniteLives(hours, false, false, null);
        StatManager.TrackEconomy(
            hours * 3600, "lives", "game_grant", phylum, "unlimited_lives", family, genus, (int)lives.GetCurrentDeviceLives().infiniteLivesDuration,
            "free_credit");
    }

    private void MakeTables()
    {
        foreach (var (id, table) in JXProtoDatabase.GetDataByType<ProtoLootTable>(true) ?? []) runtimeTables.TryAdd(id, new LootTable(table));
    }

    private void GenerateQueues()
    {
        JXEngineNotifications.GameDidLoad -= GenerateQueues;
        foreach (var table in runtimeTables.Values) table.OnGameDidLoad();
    }

    private List<ProtoLootDrop> Collect(string lootTableName, Func<LootTable, IEnumerable<List<ProtoLootDrop>>> roll) =>
        runtimeTables.TryGetValue(lootTableName, out var table) ? [.. roll(table).SelectMany(hits => hits).Where(LootTable.FilterDrop)] : [];
}

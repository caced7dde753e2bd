/// <summary>
/// What lies in the paper. With a golden ticket it comes from a richer table, now and then, and at the latest after so many bars without one.
/// </summary>
public partial class MarzelBarManager
{
    public const string GoldenTicket = "golden_ticket";

    private const string ThresholdSetting = "marzelbar_threshold";
    private const string Loot = "marzelbar_loot";
    private const string LootWithTicket = "marzelbar_loot_gt";

    private int _numOfMarzelBarsOpenedSinceLastGoldenTicket;
    private bool _forcedGrant;

    public int MaxNumOfMarzelbarsForGuaranteeGT => JXProtoDatabase.GetSetting(ThresholdSetting);

    public bool IsGoldenTicketForced => _forcedGrant;

    /// <summary>The next bar has a golden ticket, as soon as there is room for one.</summary>
    public void ForceGoldenTicket() => _forcedGrant = true;

    /// <summary>Those of friends come first.</summary>
    public InventoryItem? GetMarzelBarToOpen() => marzelBars.Find(static bar => bar.Source == SourceType.Friend) ?? marzelBars.FirstOrDefault();

    /// <summary>
    /// The bar goes, and what was in it is the player's, in one save: neither can be lost or come twice. One in which nothing is stays as it was.
    /// </summary>
    public List<ProtoLootDrop> OpenMarzelBar(InventoryItem bar)
    {
        if (!marzelBars.Contains(bar) || LootTableManager.Instance.OrNull() is not { } tables) return [];
        var drops = GetRewardsData();
        if (drops.Count == 0) return drops;
        var hasTicket = drops.Exists(static drop => drop.currencyItem == GoldenTicket);
        JXGameManager.SaveTogether(() =>
        {
            PostRewardProcessing(bar, hasTicket);
            tables.GrantRewards([.. drops], MARZEL_BAR_ITEM_NAME, GameProgressManager.GetLastUnlockedLevelName());
        });
        if (hasTicket) ThankFriend(bar); // when the bar can't come back any more, or he would be thanked twice
        return drops;
    }

    public List<ProtoLootDrop> GetRewardsData() => LootTableManager.Instance.OrNull()?.RollDoobers(BuildLootTableName()) ?? [];

    public string BuildLootTableName() => IsEligibleForGoldenTicket(Random.Shared.Next(100)) ? LootWithTicket : Loot;

    /// <param name="roll">From 0 to 99.</param>
    public bool IsEligibleForGoldenTicket(int roll)
    {
        if (GoldenTicketManager.Instance.OrNull() is not { } rush || GoldenTicketManager.IsGoldenTicketWalletFull) return false;
        if (_forcedGrant)
        {
            _forcedGrant = false;
            return true;
        }

        return rush.GoldenTicketDropRate > 0
            && (_numOfMarzelBarsOpenedSinceLastGoldenTicket >= MaxNumOfMarzelbarsForGuaranteeGT - 1 || roll < rush.GoldenTicketDropRate);
    }

    public void PostRewardProcessing(InventoryItem openedBar, bool isRewardGoldenTicket)
    {
        _numOfMarzelBarsOpenedSinceLastGoldenTicket = isRewardGoldenTicket ? 0 : _numOfMarzelBarsOpenedSinceLastGoldenTicket + 1;
        RemoveMarzelBar(openedBar, "consumed");
    }

    /// <summary>Whoever gave the bar with the golden ticket gets one, too. He needn't answer.</summary>
    private static void ThankFriend(InventoryItem bar)
    {
        if (bar is { Source: SourceType.Friend, AdditionalData: { Length: > 0 } friend } && FacebookGiftingManager.Instance.OrNull() is { } gifts)
            _ = gifts.SendRequestsToInbox([friend], InboxItem.CreateItemFromSelf(InboxItemType.MarzelBarReceived, -1, new() { ["Creative"] = "send_1" }));
    }
}

/// <summary>The player's bars of chocolate, each with who gave it. Something else lies in the paper of each: opening them stands in the other file.</summary>
public partial class MarzelBarManager : Manager<MarzelBarManager>, IUserBlobCallbacks2
{
    /// <summary>
    /// The same name serves as inventory item, as reason for the loot and as label in the
    /// statistics.
    /// </summary>
    public const string MARZEL_BAR_ITEM_NAME = "marzel_bar";
    public const string MARZEL_BAR_ICON_NAME = "icn-marzelbar-001";

    private const string WalletMaxSetting = "marzelbar_wallet_max";
    private const string DropSetting = "marzelbar_sugarmachine_drop";
    private const string PriceSetting = "marzelbar_price";
    /// <summary>
    /// These four names stand in the player's saves. Under a changed name RestoreFromBlobData would
    /// miss what was stored before.
    /// </summary>
    private const string kBlobBars = "marzelbars";
    private const string kBlobOpened = "mgt";
    private const string kBlobSource = "source";
    private const string kBlobAdditionalData = "additionaldata";

    /// <summary>
    /// The order counts: GetMarzelBarToOpen takes the first bar from a friend, or else the first of
    /// all. Saving and restoring keep it.
    /// </summary>
    private readonly List<InventoryItem> marzelBars = [];

    public int NumMarzelBars => marzelBars.Count;

    public bool IsMarzelBarWalletFull => NumMarzelBars >= GetMaxCap();

    /// <summary>How many come with the start of a machine.</summary>
    public int SugarMachineDrop => JXProtoDatabase.GetSetting(DropSetting);

    /// <summary>In gold. Below 1 there is no price, and none is sold.</summary>
    public int MarzelBarCurrencyPrice => JXProtoDatabase.GetSetting(PriceSetting);

    public int GetMaxCap() => JXProtoDatabase.GetSetting(WalletMaxSetting);

    /// <summary>A full wallet takes only what was paid for.</summary>
    public void AwardMarzelBar(int quantity, SourceType source, string friendId = "", string? reasonOverride = null)
    {
        // Room is looked for before each bar, so a gift may fit in part: with a cap of 5 and 3
        // bars there, a quantity of 4 adds 2. Bought bars skip the test.
        for (var i = 0; i < quantity && (source == SourceType.IAP || !IsMarzelBarWalletFull); i++)
            marzelBars.Add(new InventoryItem { Source = source, AdditionalData = source == SourceType.Friend ? friendId : "" });
        JXInventoryManager.Instance.OrNull()?.Add(
            JXInventoryManager.CurrencyInventoryName, MARZEL_BAR_ITEM_NAME, quantity, reasonOverride ?? source.ToString());
    }

    /// <summary>Gold and bar change hands in one save, or not at all.</summary>
    public bool BuyMarzelBar()
    {
        if (MarzelBarCurrencyPrice is not (> 0 and var price) || JXInventoryManager.Instance.OrNull() is not { } inventory) return false;
        // Made before the debit, so the number in it is that of the bars before this purchase.
        var reason = StatManager.econReasonField(
            "purchase", MARZEL_BAR_ITEM_NAME, NumMarzelBars.ToString(System.Globalization.CultureInfo.InvariantCulture),
            GameProgressManager.GetLastUnlockedLevelName(), null);
        return JXGameManager.TrySaveTogether(() =>
        {
            // The debit comes first: if it fails, no bar has been added yet.
            if (!inventory.Debit(GameProtoDatabase.GetHardCostCurrencyName(), price, reason)) return false;
            // As IAP the bar goes into a full wallet, too. With another source the gold could be
            // gone and no bar added.
            AwardMarzelBar(1, SourceType.IAP);
            return true;
        });
    }

    public void RemoveMarzelBar(InventoryItem bar, string reason)
    {
        // Only a bar that was still in the list is announced, so taking the same one out again
        // raises nothing.
        if (marzelBars.Remove(bar)) JXEngineNotifications.RaiseResourceChanged(JXInventoryManager.CurrencyInventoryName, MARZEL_BAR_ITEM_NAME, 1, 0, reason);
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var bars = new BlobSaveList();
        // The source is saved by its name, not its number, so the members of SourceType may be
        // reordered but not renamed without care.
        foreach (var bar in marzelBars)
            bars.Add(new BlobSaveDictionary { { kBlobSource, bar.Source.ToString() }, { kBlobAdditionalData, bar.AdditionalData } });
        return new BlobSaveDictionary { { kBlobBars, bars }, { kBlobOpened, _numOfMarzelBarsOpenedSinceLastGoldenTicket } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _numOfMarzelBarsOpenedSinceLastGoldenTicket = OrvaneUtil.GetOrDefault(data, kBlobOpened, 0);
        // Without a list of bars those in memory stay, though the counter above has been set
        // already, to 0 if it was missing.
        if (data.GetValueOrDefault(kBlobBars) is not JsonList bars) return;
        marzelBars.Clear();
        foreach (var bar in bars.OfType<JsonMap>())
            marzelBars.Add(new InventoryItem
            {
                Source = SourceOf(OrvaneUtil.GetOrDefault(bar, kBlobSource, "")!), AdditionalData = OrvaneUtil.GetOrDefault(bar, kBlobAdditionalData, "")!,
            });
    }

    /// <summary>
    /// No name gives Invalid, and one that can't be parsed gives Debug, so a strange entry still
    /// becomes a bar and doesn't stop the restoring.
    /// </summary>
    private static SourceType SourceOf(string name) => name == "" ? SourceType.Invalid : Enum.TryParse(name, out SourceType source) ? source : SourceType.Debug;
}

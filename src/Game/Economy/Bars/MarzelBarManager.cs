/// <summary>The player's bars of chocolate, each with who gave it. Nobody can open them yet; they wait.</summary>
public class MarzelBarManager : Manager<MarzelBarManager>, IUserBlobCallbacks2
{
    public const string MARZEL_BAR_ITEM_NAME = "marzel_bar";
    public const string MARZEL_BAR_ICON_NAME = "icn-marzelbar-001";

    private const string WalletMaxSetting = "marzelbar_wallet_max";
    private const string kBlobBars = "marzelbars";
    private const string kBlobSource = "source";
    private const string kBlobAdditionalData = "additionaldata";

    private readonly List<InventoryItem> marzelBars = [];

    public int NumMarzelBars => marzelBars.Count;

    public bool IsMarzelBarWalletFull => NumMarzelBars >= GetMaxCap();

    public int GetMaxCap() => JXProtoDatabase.GetSetting(WalletMaxSetting);

    /// <summary>A full wallet takes only what was paid for.</summary>
    public void AwardMarzelBar(int quantity, SourceType source, string friendId = "", string? reasonOverride = null)
    {
        for (var i = 0; i < quantity && (source == SourceType.IAP || !IsMarzelBarWalletFull); i++)
            marzelBars.Add(new InventoryItem { Source = source, AdditionalData = source == SourceType.Friend ? friendId : "" });
        JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, MARZEL_BAR_ITEM_NAME, quantity, reasonOverride ?? source.ToString());
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var bars = new BlobSaveList();
        foreach (var bar in marzelBars) bars.Add(new BlobSaveDictionary { { kBlobSource, bar.Source.ToString() }, { kBlobAdditionalData, bar.AdditionalData } });
        return new BlobSaveDictionary { { kBlobBars, bars } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        if (data.GetValueOrDefault(kBlobBars) is not JsonList bars) return;
        marzelBars.Clear();
        foreach (var bar in bars.OfType<JsonMap>())
            marzelBars.Add(new InventoryItem
            {
                Source = SourceOf(OrvaneUtil.GetOrDefault(bar, kBlobSource, "")!), AdditionalData = OrvaneUtil.GetOrDefault(bar, kBlobAdditionalData, "")!,
            });
    }

    private static SourceType SourceOf(string name) => name == "" ? SourceType.Invalid : Enum.TryParse(name, out SourceType source) ? source : SourceType.Debug;
}

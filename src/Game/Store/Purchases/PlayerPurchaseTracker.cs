using System.Globalization;

/// <summary>What the player has spent, by which the shop chooses what it shows him first. What is asked about it stands in the other file.</summary>
public partial class PlayerPurchaseTracker : Manager<PlayerPurchaseTracker>, IUserBlobCallbacks2
{
    private const int LAST_VALUE_MAX_COUNT = 5;
    private const string TotalSpent = "totalSpent";
    private const string TotalTransactions = "totalTransactions";
    private const string LastTransaction = "lastTransactionTimestamp";
    private const string PurchasedLife = "hasPurchasedLife";
    private const string LastItemCode = "lastTransactionItemCode_";
    private const string LastPurchases = "lastPurchases";
    private const string Given = "given";

    private readonly Dictionary<PurchaseCategory, string> _lastTransactionItemCodeByCategory = [];
    private List<decimal> _lastPurchases = []; // the latest first
    private decimal _lastPurchasesAvg;
    private float _totalSpent;
    private float _given; // of that
    private uint _totalTransactions;
    private float _avgSpent;
    private long _lastTransactionTimestamp;

    /// <summary>Also with the game's own gold.</summary>
    public bool HasPurchasedLife { get; set; }

    /// <summary>Somebody has taken money from him. A shop that charges nothing counts only for what is offered next.</summary>
    public bool HasPaidMoney => _totalSpent > _given;

    /// <param name="spent">In dollars.</param>
    /// <param name="isGiven">That is what others would have paid.</param>
    public void UpdatePurchaseData(string itemCode, float spent, long newTimestamp, uint numTrans, bool isGiven = false)
    {
        if (FindCategory(itemCode) is { } category) _lastTransactionItemCodeByCategory[category] = itemCode;
        if (spent >= 0)
        {
            _totalSpent += spent;
            if (isGiven) _given += spent;
            _lastPurchases = [(decimal)spent, .. _lastPurchases.Take(LAST_VALUE_MAX_COUNT - 1)];
        }
        _lastTransactionTimestamp = newTimestamp;
        _totalTransactions += numTrans;
        ComputeAverages();
        IAPSaleHelper.saleInstance.OrNull()?.SalesSpecialOffer_DoPurchase(itemCode);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>For whoever develops: as if the player had spent that.</summary>
    public void CHEAT_SET_PURCHASE_DATA(float spent, long newTimestamp, string itemCode, uint numTrans)
    {
        (_totalSpent, _lastTransactionTimestamp, _totalTransactions) = (spent, newTimestamp, numTrans);
        ComputeAverages();
        JXGameManager.RequestSaveUserBlob();
    }

    public string GetLastPurchases() => string.Join(',', _lastPurchases.Select(static amount => amount.ToString(CultureInfo.InvariantCulture)));

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary
        {
            { TotalSpent, _totalSpent },
            { Given, _given },
            { TotalTransactions, _totalTransactions },
            { LastTransaction, _lastTransactionTimestamp },
            { PurchasedLife, HasPurchasedLife },
        };
        foreach (var (category, itemCode) in _lastTransactionItemCodeByCategory) section.Add(LastItemCode + category, itemCode);
        section.Add(LastPurchases, GetLastPurchases());
        IAPSaleHelper.saleInstance.OrNull()?.GetBlobDataToSave(section);
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _totalSpent = CollectionsUtil.GetFloat(data, TotalSpent, _totalSpent);
        _given = CollectionsUtil.GetFloat(data, Given, _totalSpent); // older saves come from the time when no shop charged anything
        _totalTransactions = OrvaneUtil.GetOrDefault(data, TotalTransactions, _totalTransactions);
        _lastTransactionTimestamp = CollectionsUtil.GetLong(data, LastTransaction, _lastTransactionTimestamp);
        HasPurchasedLife = CollectionsUtil.GetBool(data, PurchasedLife, HasPurchasedLife);
        foreach (var category in Enum.GetValues<PurchaseCategory>())
            if (CollectionsUtil.GetString(data, LastItemCode + category) is { Length: > 0 } itemCode)
                _lastTransactionItemCodeByCategory.TryAdd(category, itemCode);
        _lastPurchases = [];
        foreach (var amount in CollectionsUtil.GetString(data, LastPurchases, "").Split(',').Take(LAST_VALUE_MAX_COUNT))
            if (decimal.TryParse(amount, NumberStyles.Number, CultureInfo.InvariantCulture, out var value)) _lastPurchases.Add(value);
        ComputeAverages();
        IAPSaleHelper.saleInstance.OrNull()?.RestoreFromBlobData(data);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpressionInit();
    }

    /// <summary>The first that fits.</summary>
    private static PurchaseCategory? FindCategory(string itemCode)
    {
        (PurchaseCategory Category, string Part)[] parts =
        [
            (PurchaseCategory.SoftCurrency, GameProtoDatabase.GetSoftCostCurrencyName()),
            (PurchaseCategory.HardCurrency, GameProtoDatabase.GetHardCostCurrencyName()),
            .. GameProtoDatabase.GetSpecialCostCurrencyNames().Select(static name => (PurchaseCategory.SpecialCurrency, name)),
            (PurchaseCategory.Package, "starterpack"),
            (PurchaseCategory.Package, "lapserpack"),
            (PurchaseCategory.Bundle, "bundle"),
        ];
        foreach (var (category, part) in parts)
            if (part != "" && itemCode.Contains(part)) return category;
        return null;
    }

    private void ComputeAverages()
    {
        _avgSpent = _totalTransactions == 0 ? 0 : _totalSpent / _totalTransactions;
        _lastPurchasesAvg = _lastPurchases.Count == 0 ? 0 : _lastPurchases.Average();
    }
}

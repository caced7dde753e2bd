using System.Globalization;
using System.Text.RegularExpressions;
using Orvane.Payments.IAP;

/// <summary>Prices as the shop writes them, and what belongs to a purchase.</summary>
public static partial class JXInAppPurchaseUtilities
{
    public const string ERROR_KEY_DEFAULT = "IAP_TransactionErrorBody_Simple";
    public const string ERROR_KEY_NO_ITEM = "IAP_Error_No_Item";
    public const string ERROR_KEY_RECEIPT_VALIDATION = "IAP_Error_Receipt_Validation";
    public const string ERROR_KEY_PURCHASE_IN_PROGRESS = "IAP_Error_Purchase_In_Progess";
    public const string ERROR_KEY_GOOGLE_PLAY_STORE = "IAP_Error_BillingNotSupportedGooglePlay";
    public const string ERROR_KEY_ENOUGH_TODAY = "IAP_Error_Enough_Today";
    public const string PACKAGE_HARD_CURRENCY = "DiamondPack";
    public const string PACKAGE_STARTER_PACK = "StarterPack";
    public const string PACKAGE_BUNDLES = "bundle";
    public const string STARTER_KEY = "starter";
    public const string BUNDLE_KEY = "bundle";

    private const string IndianRupee = "INR";

    /// <summary>What the game gives for an item of the catalog; null when the data doesn't say.</summary>
    public static ProtoInAppPurchase? ProtoInAppPurchaseByPurchasableItemId(string? id) =>
        string.IsNullOrEmpty(id) ? null : JXProtoDatabase.GetDataByType<ProtoInAppPurchase>(true)?.Values.FirstOrDefault(record => record.itemCode == id);

    public static decimal GetUSDPriceAmount(PurchasableItem? item) => item?.CatalogInfo is { UsdAmount: > 0 and var dollars } ? dollars : GetPriceAmount(item);
    public static decimal GetPriceAmount(PurchasableItem? item) => item?.PriceAmount ?? 0;

    public static decimal CurrencySpecificRound(decimal value, PurchasableItem? item) =>
        string.IsNullOrEmpty(item?.Currency) ? value : Math.Round(value, item.Currency == IndianRupee ? 0 : 2, MidpointRounding.ToEven);

    public static string FormattedDisplayPrice(PurchasableItem? item, decimal multiplier) => FormattedDisplayPrice(GetPriceAmount(item) * multiplier, item);

    /// <summary>Another amount, written as the shop writes the item's own price: its word or sign stays on its side.</summary>
    public static string FormattedDisplayPrice(decimal value, PurchasableItem? item)
    {
        var shown = item?.DisplayPrice ?? "";
        var number = CurrencySpecificRound(value, item).ToString("n", CultureInfo.CurrentCulture);
        var currency = Figures().Replace(shown, "");
        return shown is [>= '0' and <= '9', ..] ? number + currency : currency + number;
    }

    /// <summary>The text that tells the player why it failed.</summary>
    public static string GetErrorMessageStringKey(int inputError) => (PurchaseFailedEventArgs.ErrorType)inputError switch
    {
        PurchaseFailedEventArgs.ErrorType.ReceiptValidationError => ERROR_KEY_RECEIPT_VALIDATION,
        PurchaseFailedEventArgs.ErrorType.PurchaseAlreadyInProgress => ERROR_KEY_PURCHASE_IN_PROGRESS,
        PurchaseFailedEventArgs.ErrorType.RiskScreenFailed => ERROR_KEY_ENOUGH_TODAY, // the test shop refuses for no other reason
        PurchaseFailedEventArgs.ErrorType.NotInitialized => ERROR_KEY_GOOGLE_PLAY_STORE,
        _ => ERROR_KEY_DEFAULT,
    };

    /// <summary>As what kind of package it is counted.</summary>
    public static string GetIAPPurchasePhylumType(string? itemCode) =>
        itemCode?.Contains(STARTER_KEY) == true ? PACKAGE_STARTER_PACK : itemCode?.Contains(BUNDLE_KEY) == true ? PACKAGE_BUNDLES : PACKAGE_HARD_CURRENCY;

    [GeneratedRegex(@"[0-9,\.]")]
    private static partial Regex Figures();
}

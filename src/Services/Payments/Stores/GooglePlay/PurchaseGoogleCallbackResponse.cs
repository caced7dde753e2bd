/*
 * Reads the plug-in's answer about one purchase and lets the store tell pending, complete,
 * cancelled and already owned apart. Parse takes the outer fields first and then opens the
 * receipt, which is itself JSON inside a text, for the product, order and token. The yes-or-no
 * properties combine these codes and can overlap, so the order in which the store asks them
 * matters.
 */
using System.Text;

namespace Orvane.Payments.IAP.Impl;

/// <summary>What the plug-in says of one purchase.</summary>
internal sealed class PurchaseGoogleCallbackResponse
{
    /// <summary>
    /// Two scales are in play: RESULT_CODE has -1 for ok and 0 for cancelled, while RESPONSE_CODE
    /// has 0 for ok and 1 for cancelled. A 0 means opposite things in them.
    /// </summary>
    private const int ResultOk = -1;
    private const int ResultCancelled = 0;
    private const int BillingResponseResultOk = 0;
    private const int BillingResponseResultUserCanceled = 1;
    private const int BillingResponseResultItemAlreadyOwned = 7;
    private const int PurchaseStatePending = 2;

    /// <summary>
    /// Taken over only once the receipt could be read, so IsPurchaseSuccess can't hold without a
    /// receipt, whatever status the answer claims.
    /// </summary>
    private bool _status;
    private int _purchaseState;

    public int ResultCode { get; private init; }
    public int ResponseCode { get; private init; }
    public string? ProductId { get; private set; }

    /// <summary>The transaction. A purchase without an order goes by its token.</summary>
    public string? OrderId { get; private set; }

    public string? PackageName { get; private set; }
    public string? PurchaseToken { get; private set; }

    /// <summary>The receipt, to the letter: the signature is over it.</summary>
    public string? PurchaseData { get; private init; }

    public string? Signature { get; private init; }
    public long PurchaseTime { get; private set; }
    public int ErrorCode { get; private init; }
    public string? ErrorMessage { get; private init; }
    public bool DoNotCreateTransaction { get; private init; }

    public bool IsPurchaseStatePending => ResultCode == ResultOk && _purchaseState == PurchaseStatePending;
    public bool IsPurchaseSuccess => _status && ResultCode == ResultOk && ResponseCode == BillingResponseResultOk;
    /// <summary>
    /// RESULT_CODE 0 alone isn't enough: with RESPONSE_CODE 7 it means already owned, and only
    /// RESPONSE_CODE 1 makes it a cancelled purchase.
    /// </summary>
    public bool IsPurchaseCancelled => HasKnownResult && ResponseCode == BillingResponseResultUserCanceled;
    public bool IsPurchaseAlreadyOwned => ResultCode == ResultCancelled && ResponseCode == BillingResponseResultItemAlreadyOwned;
    public bool HasKnownResult => ResultCode is ResultOk or ResultCancelled;

    /// <summary>
    /// The shop counts in milliseconds: 1700000000123 becomes 1700000000 seconds, and the integer
    /// division drops the rest.
    /// </summary>
    public string ISO8601_PurchaseTime => InAppPurchaseServiceBase.FormatDateTime(TimeUtil.TimestampToDateTime(PurchaseTime / 1000));

    public static PurchaseGoogleCallbackResponse Parse(JsonMap answer)
    {
        // A missing RESPONSE_CODE is read as -1, because 0 would pass for ok.
        var response = new PurchaseGoogleCallbackResponse
        {
            ResultCode = CollectionsUtil.GetInt(answer, "RESULT_CODE"),
            ResponseCode = CollectionsUtil.GetInt(answer, "RESPONSE_CODE", -1),
            PurchaseData = CollectionsUtil.GetString(answer, "INAPP_PURCHASE_DATA"),
            Signature = CollectionsUtil.GetString(answer, "INAPP_DATA_SIGNATURE"),
            ErrorCode = CollectionsUtil.GetInt(answer, "errorCode"),
            ErrorMessage = CollectionsUtil.GetString(answer, "errorMessage"),
            DoNotCreateTransaction = CollectionsUtil.GetBool(answer, "no_transaction"),
            _purchaseState = CollectionsUtil.GetInt(answer, "INAPP_PURCHASE_STATE"),
        };
        // Without a readable receipt the product, order and token stay null. The store then has to
        // find the product through the request.
        if (Json.Deserialize(response.PurchaseData) is not JsonMap purchase) return response;
        response._status = CollectionsUtil.GetBool(answer, "status");
        response.OrderId = CollectionsUtil.GetString(purchase, "orderId");
        response.PackageName = CollectionsUtil.GetString(purchase, "packageName");
        response.ProductId = CollectionsUtil.GetString(purchase, "productId");
        response.PurchaseTime = CollectionsUtil.GetLong(purchase, "purchaseTime");
        response.PurchaseToken = CollectionsUtil.GetString(purchase, "purchaseToken");
        // The SHA-1 of the token gives 40 hex digits. The same token gives the same id each time,
        // so a purchase that is reported again keeps its transaction.
        if (string.IsNullOrEmpty(response.OrderId) && response.PurchaseToken != null)
            response.OrderId = Convert.ToHexStringLower(CryptoUtil.ComputeSHA1Hash(Encoding.UTF8.GetBytes(response.PurchaseToken)));
        return response;
    }
}

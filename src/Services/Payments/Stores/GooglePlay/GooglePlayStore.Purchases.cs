/*
 * Starts a purchase through the billing plug-in and turns the later answer into a saved
 * transaction. Purchase registers a task under the product id and returns it without waiting for
 * the shop. The answer arrives in OnPurchaseCallback, which parses it, looks for the request
 * behind it, lets CreateRecord choose the kind of record, saves that and then settles the waiting
 * task.
 */
using System.Globalization;
using Orvane.Core.OstelScriptHelper;

namespace Orvane.Payments.IAP.Impl;

public sealed partial class GooglePlayStore
{
    public override Task<Result> Purchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams)
    {
        // Registered before the plug-in is called, so that even an immediate answer finds a task.
        CreateOrGetPurchaseTaskForProductId(request.ProductId!, out var source);
        try
        {
            _billingService.Call(
                "purchase", Json.Serialize(new JsonMap { ["product_id"] = request.ProductId!, ["request_id"] = request.RequestId }),
                ItemType(request.PurchasableItem!), "");
        }
        catch (Exception error)
        {
            // The caller awaits the returned task, so the exception goes into it rather than out
            // of this method.
            FinalizeTaskWithException(source, error, "Exception in GooglePlayStore.Purchase: {0}", error.Message);
        }
        return source.Task;
    }

    public override void OnPurchaseCallback(PluginCallbackResult result) => ReadPurchase(result, "google_play_store", (answer, purchase) =>
    {
        // Parse never returns null; the pattern turns away only answers flagged no_transaction,
        // before anything is recorded.
        if (PurchaseGoogleCallbackResponse.Parse(answer) is not { DoNotCreateTransaction: false } response) return;
        (purchase.ProductId, purchase.Detail) = (response.ProductId, response.ResultCode.ToString(CultureInfo.InvariantCulture));
        var request = FindRequest(response);
        // An answer without a readable receipt names no product. The request's id fills the gap
        // before CreateRecord, so that a cancelled or failed record still says what it was about.
        purchase.ProductId ??= request.Value?.ProductId;
        purchase.RequestId = request.Value?.PurchaseRequestId;
        var record = CreateRecord(response, purchase.ProductId, Json.Serialize(answer));
        purchase.IsComplete = record.Purchase.IsSet;
        _transactionFactory.Save(record, request, "");
        CheckAndCompletePurchaseTask(record);
    });

    /// <summary>An answer that doesn't even name the product is for whoever asked last.</summary>
    private Option<PassthroughData> FindRequest(PurchaseGoogleCallbackResponse response)
    {
        var known = FindPassthroughData(response.OrderId, response.ProductId);
        // With requests begun at 10:00 and 10:05, both without a transaction, an answer that names
        // no product goes to the one from 10:05. An answer that does name a product but matches no
        // request stays unmatched.
        return known.IsSet || !string.IsNullOrEmpty(response.ProductId)
            ? known
            : Option<PassthroughData>.Create(
                PassthroughDataRepository.SelectMany(static (_, transaction) => transaction.IsEmpty).MaxBy(static data => data.StartTime));
    }

    private TransactionData CreateRecord(PurchaseGoogleCallbackResponse response, string? productId, string? text)
    {
        // Pending must be tested before success: RESULT_CODE -1, RESPONSE_CODE 0 and purchase
        // state 2 can meet both tests, and the purchase would then be recorded as complete.
        if (response.IsPurchaseStatePending)
            return _transactionFactory.CreatePendingApproval(productId, response.OrderId, response.PurchaseData, response.ISO8601_PurchaseTime);
        if (response.IsPurchaseSuccess)
        {
            // Parse derives an order id from the purchase token, so this is reached without one
            // only when the token is missing too. Each such answer gets a new id.
            var transaction = string.IsNullOrEmpty(response.OrderId) ? "Google_Promo_" + Guid.NewGuid() : response.OrderId;
            return _transactionFactory.CreateGooglePlayComplete(
                productId, transaction, response.PurchaseData, response.ISO8601_PurchaseTime, response.Signature, response.PackageName,
                response.PurchaseTime, response.PurchaseToken);
        }
        if (response.IsPurchaseCancelled) return _transactionFactory.CreateCancelled(productId);
        if (!response.IsPurchaseAlreadyOwned)
            return _transactionFactory.CreateFailed(productId, TransactionData.FailedData.ErrorType.PurchaseError, LogPurchaseMessage(response, text));
        _billingService.Call("getPurchases"); // so that it is checked and handed out after all
        return _transactionFactory.CreateFailed(productId, TransactionData.FailedData.ErrorType.PurchaseError, "Item already owned");
    }

    private string LogPurchaseMessage(PurchaseGoogleCallbackResponse response, string? text)
    {
        var end = $"request_id=null, code={PurchaseFailureString}";
        if (!response.HasKnownResult) return $"Purchase failed due to invalid result code. ResultCode={response.ResultCode}, response={text}. {end}";
        // Code 1 with a known result was already recorded as cancelled, so this takes 0 and below,
        // including the -1 that stands for a missing code. The native error then says more than
        // the response code.
        if (response.ResponseCode <= 1) return $"NativeError={GetNativeLogCodeMessage(response.ErrorCode, response.ErrorMessage)}";
        return string.IsNullOrEmpty(response.ErrorMessage)
            ? $"GooglePlay reported an error. ResponseCode={response.ResponseCode}. {end}"
            : $"{response.ErrorMessage} ResponseCode={response.ResponseCode}. {end}";
    }
}

using System.Collections;
using Orvane.Payments.IAP;

/// <summary>
/// Paid goods arrive exactly once, wherever the game ends. The goods and the note that they were given are written in one save; only then the purchase
/// is finished at the shop. Whatever comes before that save never happened, and the shop brings the purchase again; after it the note keeps a second
/// delivery from giving anything.
/// </summary>
public partial class JXInAppPurchaseManager
{
    private const string const_CurrencyInventory = "currency";
    private const string const_qBill = "qbill";
    private const float SecondsOfNotice = 4;

    /// <summary>Paid and not finished, in the order in which they came.</summary>
    private readonly List<PurchaseCompleteEventArgs> _delivered = [];

    /// <summary>Given in this game: what the shop only brings again is no news.</summary>
    private readonly HashSet<string> _isNews = [];

    private Routine? _crediting;

    /// <summary>A purchase without a request is known by its transaction.</summary>
    private static string KeyOf(PurchaseCompleteEventArgs args) =>
        args.PurchaseRequestInfo.Value?.RequestId is { Length: > 0 } request ? request : args.TransactionId ?? "";

    private void HandlePurchaseCompleted(object? sender, PurchaseCompleteEventArgs args)
    {
        Purchasing = false;
        if (_delivered.Exists(known => known.TransactionId == args.TransactionId)) return; // still waiting to be saved
        _delivered.Add(args);
        CreditWhatCanBe();
        if (!_delivered.Contains(args)) return;
        Log($"PURCHASE MANAGER: {args.ProductId} is paid and comes later");
        RaisePurchasePending(
            new PurchasePendingEventArgs(
                args.ProductId, args.PurchaseRequestInfo, args.TransactionId, args.ReceiptData, args.Date, args.GooglePlay.Value?.Signature, true));
        if (_crediting is not { IsDone: false }) _crediting = StartRoutine(CreditLater());
    }

    /// <summary>The player's goods may not be loaded yet, or a lesson holds back the save, or the disk is full.</summary>
    private IEnumerator CreditLater()
    {
        while (_delivered.Count > 0)
        {
            yield return Wait.UnscaledSeconds(1);
            CreditWhatCanBe();
        }
    }

    private void CreditWhatCanBe()
    {
        foreach (var args in _delivered.ToArray())
        {
            if (!TryCredit(args)) continue;
            _delivered.Remove(args);
        }
    }

    /// <summary>False when it must be tried again.</summary>
    private bool TryCredit(PurchaseCompleteEventArgs args)
    {
        if (!JXGameManager.CanSave
            || JXInAppPurchaseHistory.Instance.OrNull() is not { } history
            || JXInventoryManager.Instance.OrNull() is not { } inventory
            || Purchaser is not { } purchaser)
            return false;
        var key = KeyOf(args);
        var item = FindItem(args);
        if (!history.ContainsRecord(key))
        {
            if (item?.Id is not { Length: > 0 } || !CanGrant(item)) return false; // the catalog may still come
            JXCrashReportingManager.LeaveBreadcrumb($"JXInAppPurchaseManager::HandleOnPurchaseCompleted: Handling grant of: {item.Id}");
            using (JXGameManager.GetBlobSavePauseHandle()) // whatever asks for a save in between would write half of it
            {
                history.AddRecord(key);
                _isNews.Add(key);
                GrantCurrencies(item, inventory);
                GrantGoods(item);
                PlayerPurchaseTracker.Instance.OrNull()?.UpdatePurchaseData(
                    item.Id, (float)JXInAppPurchaseUtilities.GetUSDPriceAmount(item), JXTime.CurrentUnix(), 1, Packages.IsShopFree);
            }
            JXCrashReportingManager.LeaveBreadcrumb($"JXInAppPurchaseManager::HandleOnPurchaseCompleted: Completed grant of: {item.Id}");
        }

        if (!IsEverythingSaved()) return false;
        JXGameManager.CloudSyncNow();
        purchaser.FinishTransaction(args.TransactionId ?? "").Callback(ended =>
        {
            if (ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true }) history.MarkFinished(key);
        });
        var isThankedFor = IsAwaited && key == LastRequestId;
        RaisePurchaseCompleted(args);
        if (_isNews.Remove(key) && !isThankedFor && item is { Subscription: false }) StartRoutine(TellOfArrival(item));
        Log($"PURCHASE MANAGER: purchase success for {args.ProductId}");
        return true;
    }

    /// <summary>What took longer comes while the player does something else, or in his next game. A membership says so itself.</summary>
    private static IEnumerator TellOfArrival(PurchasableItem item)
    {
        while (TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() != false
            || JXGameStateManager.Instance.OrNull()?.CurrentState is null or MainMenuState)
            yield return null;
        var record = JXInAppPurchaseUtilities.ProtoInAppPurchaseByPurchasableItemId(item.Id);
        var picture = record == null ? "" : IAPPackageViewModel.PictureFor(new IAPPackageModel(record, item, false));
        ToasterHelper.ShowInfoToaster(QLoc.T("Dialogs", "IAP_Arrived"), SecondsOfNotice, picture);
    }

    /// <summary>A second window saves nothing: the first one gets the goods when it is opened again.</summary>
    private static bool IsEverythingSaved()
    {
        if (UserFolder.IsTaken) return false;
        JXGameManager.SaveUserBlobImmediate(true);
        return JXGameManager.QeUserBlobSaveEnabled && !JXGameManager.UserBlobSaveRequested;
    }

    private static PurchasableItem? FindItem(PurchaseCompleteEventArgs args) =>
        args.PurchaseRequestInfo.Value?.PurchasableItem ?? Purchaser?.PurchasableItemsByProductId.GetValueOrDefault(args.ProductId ?? "");

    /// <summary>What the game's data doesn't know yet, or no longer, waits until it does; what is more than currency waits for who can hand it out.</summary>
    private static bool CanGrant(PurchasableItem item) => JXInAppPurchaseUtilities.ProtoInAppPurchaseByPurchasableItemId(item.Id) != null && (
        IAPPackageHelper.iapPackageInstance.Exists()
            || (!item.Id!.Contains(JXInAppPurchaseUtilities.STARTER_KEY) && JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryBundle>(item.Id) == null));

    private static void GrantGoods(PurchasableItem item)
    {
        try
        {
            if (IAPPackageHelper.iapPackageInstance.Exists()) IAPPackageHelper.IAPGrantItems(true, item);
        }
        catch (Exception error)
        {
            StageLog.Error($"Not all that belongs to {item.Id} could be given", error);
        }
    }

    internal static void GrantCurrencies(PurchasableItem item, JXInventoryManager inventory)
    {
        if (JXInAppPurchaseUtilities.ProtoInAppPurchaseByPurchasableItemId(item.Id) is not { currencyAmounts: { } amounts })
        {
            Log($"HandlePurchaseCompleted: protoPurchase / protoPurchase.currencyAmounts is Null for Purchased Item: {item.Id}");
            return;
        }
        var reason = StatManager.econReasonField(const_qBill, JXInAppPurchaseUtilities.GetIAPPurchasePhylumType(item.ProductId), item.Name, "", item.Id);
        foreach (var (currency, amount) in amounts)
        {
            if (string.IsNullOrEmpty(currency)) continue;
            if (JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryItem>(currency) == null) Log($"Cannot find proto inventory item for resource: {currency}");
            else inventory.Add(const_CurrencyInventory, currency, amount, reason);
        }
    }
}

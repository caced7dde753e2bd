using System.Globalization;
using MarzelMatch.Data;

/// <summary>What the rooms cost: a spot is paid with stars, a thing for it may cost something of its own.</summary>
public partial class SocketManager
{
    private const int PREMIUM_COST_NEAREST_MULTIPLE = 50;

    public int GetSocketCost(string? socketId) => JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>(socketId)?.costAmount ?? 0;

    public int GetSocketsPurchasedCount() => _socketData.Values.Count(static socket => socket.InState(ProtoSocket.ESocketState.Purchased, false));

    /// <summary>Pays a spot with stars. True also when it was the player's already; when he can't pay, nothing has changed.</summary>
    public bool BuySocket(string? socketId, string? customReason = null)
    {
        if (InventoryHelper.SocketItems == null || !JXInventoryManager.Instance.Exists() || GetSocketData(socketId) is not { } socket) return false;
        if (socket.IsOwned) return true;
        var currency = GameProtoDatabase.GetSoftCostCurrencyName();
        var cost = Math.Max(0, GetSocketCost(socketId));
        if (cost > GetStarsOwned())
        {
            InventoryHelper.PushOutOfCurrencyState(currency, cost - GetStarsOwned());
            return false;
        }

        var (isPaid, hasLesson, lesson) = (false, false, "");
        JXGameManager.SaveTogether(() => isPaid = Pay(socket, cost, customReason, out hasLesson, out lesson));
        if (!isPaid) return false;
        // No tutorial will show it.
        if (!PlayFtue(lesson == "" ? socket.purchaseFtueId : lesson, hasLesson && lesson != "") && hasLesson) RemoveDelayedSocketFilledState(socket.id);
        return true;
    }

    /// <summary>The stars go, and all comes that the spot brings.</summary>
    private bool Pay(ProtoSocket socket, int cost, string? customReason, out bool hasLesson, out string lesson)
    {
        (hasLesson, lesson) = (false, "");

        // Owned first: nobody who hears of the stars may take the spot for one that has become too dear.
        var before = socket.SocketState;
        socket.SetState(ProtoSocket.ESocketState.Purchased, false);
        var reason = string.IsNullOrEmpty(customReason) ? Reason(socket.id, null, null) : customReason;
        if (!JXInventoryManager.Instance!.Remove(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetSoftCostCurrencyName(), cost, reason, true))
        {
            socket.SetState(before, true);
            return false;
        }

        ForgetMoments(socket);
        if (!string.IsNullOrEmpty(socket.defaultSocketItemId) || socket is { suppressMarket: true, noArt: false }) SetDelayedSocketFilledState(socket.id);
        StatManager.TrackCount("gameplay", "factory", "marzel_spots", "purchase", socket.id, LastLevelNumber(), 1);
        RaiseSocketChanged(socket.id);
        RaiseSocketPurchased(socket.id);
        if (!string.IsNullOrEmpty(socket.grantedSocketItemId)) GrantSocketItem(socket.grantedSocketItemId, KeystoneReason.Default);
        if (!string.IsNullOrEmpty(socket.defaultSocketItemId))
        {
            GrantSocketItem(socket.defaultSocketItemId, KeystoneReason.Default);
            SetSocketDataItem(socket, socket.defaultSocketItemId, skipFtue: true);
        }

        socket.CheckActive(false);
        if (socket.keystoneSocket) ClearNewKeystoneItems();
        hasLesson = GetSocketProgressionFtue(socket, true, out lesson);
        if (!hasLesson) RemoveDelayedSocketFilledState(socket.id);
        if (GetSocketObjectById(socket.id) is { IsZoneEndSocket: true }) PendingZoneRewards.Instance?.SetRewards(socket.ProtoSocketZone);
        return true;
    }

    /// <summary>Buys a thing for a spot, in one trade. Placing it is up to the caller.</summary>
    public bool BuySocketItem(string socketItemId, ProtoSocket protoSocketData, bool ownsNonPremiumItemAtSocket, string? customReason = null)
    {
        if (InventoryHelper.SocketItems == null || JXInventoryManager.Instance.OrNull() is not { } inventories
            || JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(socketItemId) is not { } item) return false;
        var (currency, price) = GetPrice(item, protoSocketData, ownsNonPremiumItemAtSocket);
        var owned = inventories.GetCount(JXInventoryManager.CurrencyInventoryName, currency);
        if (owned < price)
        {
            if (InventoryHelper.PushOutOfCurrencyState(currency, price - owned).OrNull() is { } shop) shop.OnStateExitCB += () => OfferAgain(protoSocketData);
            return false;
        }

        var reason = string.IsNullOrEmpty(customReason) ? Reason("purchase", socketItemId, item.socketId) : customReason;
        var trade = inventories.BeginTransaction(reason).Remove(JXInventoryManager.CurrencyInventoryName, currency, price).Add("socketItems", socketItemId, 1);
        if (!trade.Commit(true)) return false;
        if (item.costAmount > 0)
        {
            inventories.Add("flags", "premium_item_purchased", 1, reason, true);
            RaiseDecoPurchased(socketItemId, item.socketId ?? "");
        }

        JXGameManager.SaveUserBlobImmediate();
        return true;
    }

    /// <summary>Whoever lacked the money for one design is back at all of them.</summary>
    private void OfferAgain(ProtoSocket socket)
    {
        if (GlobalHelper.IsInRoomState() && !Journeys.IsUnderWay && ModalDialog.DoModalOnce<SocketDialog>(socket).Exists())
            GetSocketObjectById(socket.id).OrNull()?.FocusAtSocket(true, true);
    }

    /// <summary>What a thing costs that the player doesn't have yet, and in what.</summary>
    public static (string Currency, int Price) GetPrice(ProtoSocketItem item, ProtoSocket socket, bool ownsNonPremiumItemAtSocket) =>
        ProtoSocketItem.DecoPurchaseEnabled
            ? (GameProtoDatabase.GetHardCostCurrencyName(), item.GetPurchaseCost(socket, !ownsNonPremiumItemAtSocket))
            : (item.costItem ?? "", item.costAmount);

    public int GetBaseCostPremiumDeco(string? decoSocketItemId)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(decoSocketItemId) is not { } item) return 0;
        return JXProtoDatabase.GetSetting("premiumDecoStar" + Math.Min(3, GetSocketCost(item.socketId)).ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>For the data: a price that an experiment may change, in steps of 50.</summary>
    public object? ComputePremiumSocketItemCostOverride(ProtoExpressionEvalContext? context, object?[] arguments)
    {
        if (arguments is not [string { Length: > 0 } itemId, string typeName, ..] || !Enum.TryParse<PremiumDecoCostOverrideType>(typeName, out var type))
            return null;
        var cost = type == PremiumDecoCostOverrideType.SpotBasedPrice
            ? GetBaseCostPremiumDeco(itemId)
            : JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(itemId)?.costAmount ?? 0;
        if (cost == 0) return null;
        if (float.TryParse(
            VarioManager.Instance.OrNull()?.GetExperimentVariable("marzelmatch_premium_deco", "Multiplier"), NumberStyles.Float,
            CultureInfo.InvariantCulture, out var factor))
            cost = (int)MathF.Ceiling(cost * factor);
        return (cost + PREMIUM_COST_NEAREST_MULTIPLE - 1) / PREMIUM_COST_NEAREST_MULTIPLE * PREMIUM_COST_NEAREST_MULTIPLE;
    }

    private static int GetStarsOwned() => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0;

    private static string LastLevelNumber() =>
        (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? 0).ToString(CultureInfo.InvariantCulture);

    /// <summary>Why the purse changes, with how far the player is.</summary>
    private static string Reason(string kingdom, string? phylum, string? classValue)
    {
        if (GameProgressManager.Instance.OrNull() is not { } progress) return "";
        var level = progress.GetLastUnlockedLevel()?.name;
        return StatManager.econReasonField(kingdom, phylum, classValue, level, progress.GetLevelPlayedCount(level).ToString(CultureInfo.InvariantCulture), "1");
    }
}

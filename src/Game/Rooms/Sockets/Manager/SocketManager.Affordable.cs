/// <summary>What the player can do next with his stars.</summary>
public partial class SocketManager
{
    /// <summary>A script decides how far the moment of a newly affordable spot may go.</summary>
    public bool ScriptedNewlyAffordableSocketEnabled { get; set; }

    /// <summary>So far it may go.</summary>
    public SocketObject.EVisibleState ScriptedNewlyAffordableSocketState { get; set; } = SocketObject.EVisibleState.Locked;

    public List<ProtoSocket> GetNextUnlockableSockets(
        bool includePurchaseSkipped = false, bool includeActiveGroupDependent = false, bool includeAnyGroupDependent = true) =>
    [
        .. _socketData.Values.Where(socket => (includeAnyGroupDependent || !socket.IsGroupDependant) && socket.SocketState switch
        {
            ProtoSocket.ESocketState.ActiveGroupDependent => includeActiveGroupDependent && socket.IsGroupDependant,
            ProtoSocket.ESocketState.Unlocked => includePurchaseSkipped || !socket.skipPurchase,
            ProtoSocket.ESocketState.Purchased => includePurchaseSkipped && socket.skipPurchase,
            _ => false,
        }),
    ];

    /// <summary>Counts the stars, too, that a level has brought and the player hasn't been given yet.</summary>
    public ProtoSocket? GetNextAffordableSocket(bool exactAmountOnly = true)
    {
        var owned = GetStarsOwned();
        if (GameProgressManager.Instance.OrNull()?.pendingLevelRewards is { HasRewardsToGrant: true } pending) owned += pending.softCurrencyAmount;
        return GetNextUnlockableSockets().Find(socket => socket.costAmount == owned || !exactAmountOnly && socket.costAmount < owned);
    }

    /// <summary>For how many things, one after the other, the stars are enough.</summary>
    public int CountAffordable()
    {
        var (stars, things) = (GetStarsOwned(), 0);
        for (var next = GetNextUnlockableSockets().FirstOrDefault(); next != null && next.costAmount <= stars; things++)
        {
            stars -= next.costAmount;
            var furnished = next;
            next = _socketData.Values.FirstOrDefault(thing => thing.ProtoSocketParent == furnished);
        }

        return things;
    }

    public bool CanAffordNextSocket() => GetNextAffordableSocket(false) != null;

    /// <summary>The spot whose price the last win has just completed, until the player has seen it.</summary>
    public ProtoSocket? GetNewlyAffordableSocket(bool processFTUEQuests = true, bool failOnActiveFtue = true)
    {
        if (TransitionManager.Instance.OrNull() is not { TransitionFromLevel: true }
            || GameProgressManager.Instance.OrNull() is not { FirstTimeWonPreviousLevel: true }
            || JXQuestManager.Instance.OrNull() is not { } quests
            || !Instance.Exists()
            || Instance.GetNextAffordableSocket() is not { } socket
            || InventoryHelper.GetFlag(socket.GetSeenNewlyAffordableFlagId()) > 0)
            return null;
        return ScriptedNewlyAffordableSocketEnabled || !failOnActiveFtue || !FTUEManager.IsFTUEActive && !quests.IsFTUEActive() ? socket : null;
    }
}

namespace Orvane.Payments.IAP.Impl;

/// <summary>The requests that stores are working on, and which transaction answers which of them. Each change is stored before the call returns.</summary>
public interface IPassthroughDataRepository
{
    bool Add(PassthroughData data);
    bool Remove(string purchaseRequestId);

    /// <param name="onRemove">Called for each one that was there.</param>
    bool Remove(IEnumerable<PassthroughData> data, Action<PassthroughData>? onRemove);

    bool Associate(string purchaseRequestId, string transactionId);
    Option<PassthroughData> FindByPurchaseRequestId(string? purchaseRequestId);
    Option<PassthroughData> FindByTransactionId(string? transactionId);
    Option<string> FindTransactionId(string purchaseRequestId);

    /// <param name="matcher">Gets a request and the transaction that answers it, if there is one.</param>
    Option<PassthroughData> Select(Func<PassthroughData, Option<string>, bool> matcher);

    /// <summary>Looks while it is read: finish the list before changing anything.</summary>
    IEnumerable<PassthroughData> SelectMany(Func<PassthroughData, Option<string>, bool> matcher);
}

public sealed class PassthroughDataLoadResult(Dictionary<string, PassthroughData> passthroughDataSet, Dictionary<string, string?> associatedSet)
{
    /// <summary>By the id of the request.</summary>
    public Dictionary<string, PassthroughData> PassthroughDataSet { get; } = passthroughDataSet;

    /// <summary>Transactions by the id of the request that they answer.</summary>
    public Dictionary<string, string?> AssociatedSet { get; } = associatedSet;
}

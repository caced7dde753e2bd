namespace Orvane.Payments.IAP;

/// <summary>An earlier purchase, as the payments service remembers it.</summary>
public sealed class TransactionHistory(string? transactionId, string? productId, string? os, DateTimeOffset transactionDateTimeOffset)
{
    public string? TransactionId { get; } = transactionId;
    public string? ProductId { get; } = productId;
    public string? os { get; } = os;
    public DateTimeOffset TransactionDateTimeOffset { get; } = transactionDateTimeOffset;

    /// <summary>As the clock stood where it was bought.</summary>
    public DateTime TransactionDate => TransactionDateTimeOffset.DateTime;
}

public sealed class TransactionHistoryRequest
{
    public int Page { get; set; } = 1;
    public int PerPage { get; set; } = 100;

    public override string ToString() => $"[Page={Page}, PerPage={PerPage}]";
}

public sealed class FetchTransactionHistoryResult : Result
{
    public FetchTransactionHistoryResult(IReadOnlyList<TransactionHistory> transactionsHistory) : base(null) => TransactionsHistory = transactionsHistory;

    public FetchTransactionHistoryResult(ErrorInfo error) : base(error)
    {
    }

    /// <summary>The latest first.</summary>
    public IReadOnlyList<TransactionHistory> TransactionsHistory { get; } = [];
}

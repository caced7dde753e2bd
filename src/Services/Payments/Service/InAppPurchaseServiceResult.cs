namespace Orvane.Payments.IAP.Impl;

/// <summary>An answer of the payments service, whole.</summary>
public sealed class InAppPurchaseServiceResult : Result
{
    public InAppPurchaseServiceResult(JsonMap response) : base(null) => Response = response;

    public InAppPurchaseServiceResult(ErrorInfo error) : base(error)
    {
    }

    public JsonMap? Response { get; }
}

public sealed class CreateTransactionResult : Result<CreateTransactionError>
{
    public CreateTransactionResult(string transactionId) : base(null) => TransactionId = transactionId;

    public CreateTransactionResult(CreateTransactionError error, string? message = null, ErrorInfo? innerError = null)
        : base(new ErrorInfo<CreateTransactionError>(error, message, innerError))
    {
    }

    public string? TransactionId { get; }
}

public enum CreateTransactionError
{
    NoUserAuth = 1,

    /// <summary>The money is on its way.</summary>
    Pending = 202,

    /// <summary>Nobody has paid that.</summary>
    InvalidTransaction = 428,

    NetworkFailure = 500,
}

public sealed class MakeWebPurchaseResult(int statusCode, JsonMap response)
{
    public const int ReviewState = 201;
    public const int RequiresAuthAction = 202;

    public int StatusCode { get; } = statusCode;
    public JsonMap Response { get; } = response;
}

public sealed class RestorePurchasesResult : Result
{
    public RestorePurchasesResult(List<RestoredPurchase> restoredPurchases) : base(null) => RestoredPurchases = restoredPurchases;

    public RestorePurchasesResult(ErrorInfo error) : base(error)
    {
    }

    public List<RestoredPurchase> RestoredPurchases { get; } = [];
}

public readonly record struct RestoredPurchase(string ProductId, string Type, string TransactionId);

/// <summary>Paid, but never fetched by the game.</summary>
public readonly record struct UnconsumedTransaction(
    string TransactionId, string TransactionDate, string? ReceiptData, string RequestId, DateTime RequestDate, string ProductId,
    IReadOnlyDictionary<string, object> Metadata);

public enum FetchUnconsumedError
{
    NoUserAuth = 1,
    UnsupportedStore = 403,
    RequestFailed = -2100,
    EmptyResponse = -2110,
    InvalidResponse = -2120,
}

public enum ConsumeResult
{
    Successful = 200,
    Unfulfilled = 403,
    BadRequest = 422,
    Failed = 500,
}

public enum ReclaimResult
{
    NoUserAuth = 1,
    Successful = 200,
    Forbidden = 403,
    ReceiptNotFound = 404,
    InvalidReceipt = 422,
    NetworkFailure = 500,
}

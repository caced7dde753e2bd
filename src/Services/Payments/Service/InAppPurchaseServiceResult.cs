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

    public CreateTransactionResult(CreateTransactionError error, string? message = null, ErrorInfo? innerError = null) : base(new ErrorInfo<CreateTransactionError>(error, message, innerError))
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

namespace Orvane.Payments.IAP;

/// <summary>How the purchaser is.</summary>
/// <param name="PendingSave">Transactions that the service hasn't checked yet.</param>
/// <param name="PendingComplete">Transactions that the game was told of and hasn't finished.</param>
public readonly record struct DiagnosticInfo(string ActiveStoreName, bool IsActiveStoreMobile, bool IsStoreInitialized, int PendingSave, int PendingComplete)
{
    public override string ToString() =>
        $"ActiveStoreName: {ActiveStoreName}, IsActiveStoreMobile: {IsActiveStoreMobile}, IsStoreInitialized: {IsStoreInitialized}, PendingSave: {PendingSave}, PendingComplete: {PendingComplete}";
}

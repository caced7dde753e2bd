using Orvane.Payments.IAP.Impl;

namespace Orvane.Payments.IAP;

/// <summary>Stands where a real store asks the player for money: says what becomes of each purchase in the test shop.</summary>
public interface ISimulatorStoreController
{
    Task<SimulatorPurchaseConfig> OnPurchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams);

    /// <summary>Asked once at the start, as if something had been bought before that nobody had fetched.</summary>
    Task<SimulatorPurchaseConfig> OnUnconsumed(PurchaseRequest request);
}

public enum SimulatorPurchaseStatus
{
    Success = 0,
    Failed = 1,
    Cancelled = 2,
    PurchaseWarning = 3,
    PurchasePendingApproval = 4,
    Unknown = 5,
}

public sealed class SimulatorPurchaseConfig(SimulatorPurchaseStatus status, bool dropMetadata = false, TimeSpan? delayDuration = null)
{
    public SimulatorPurchaseStatus Status { get; set; } = status;

    /// <summary>As if nobody knew any more who had asked for it.</summary>
    public bool DropMetadata { get; set; } = dropMetadata;

    /// <summary>The purchase succeeds, but only after this time.</summary>
    public TimeSpan? DelayDuration { get; set; } = delayDuration;
}

/// <summary>Everything succeeds at once.</summary>
public class SimulatorStoreControllerDefault : ISimulatorStoreController
{
    public virtual Task<SimulatorPurchaseConfig> OnPurchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams) =>
        Task.FromResult(new SimulatorPurchaseConfig(SimulatorPurchaseStatus.Success));

    public virtual Task<SimulatorPurchaseConfig> OnUnconsumed(PurchaseRequest request) =>
        Task.FromResult(new SimulatorPurchaseConfig(SimulatorPurchaseStatus.Unknown));
}

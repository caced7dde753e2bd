using Orvane.Payments.IAP;
using Orvane.Payments.IAP.Impl;

/// <summary>Asks the player where another shop would ask for his money.</summary>
public sealed class TestShopCounter : SimulatorStoreControllerDefault
{
    /// <summary>Answers in the player's place, for a game without a window.</summary>
    public static Func<PurchaseRequest, SimulatorPurchaseStatus>? Answer { get; set; }

    public override Task<SimulatorPurchaseConfig> OnPurchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams)
    {
        if (Answer != null) return Task.FromResult(new SimulatorPurchaseConfig(Answer(request)));
        var decision = new TaskCompletionSource<SimulatorPurchaseConfig>();
        var isOpen = ModalDialog.DoModal<TestShopDialog>(request.PurchasableItem, (bool buys) =>
            Decide(buys ? SimulatorPurchaseStatus.Success : SimulatorPurchaseStatus.Cancelled)).Exists();
        if (!isOpen) Decide(SimulatorPurchaseStatus.Failed);
        return decision.Task;

        void Decide(SimulatorPurchaseStatus status) => decision.TrySetResult(new SimulatorPurchaseConfig(status));
    }
}

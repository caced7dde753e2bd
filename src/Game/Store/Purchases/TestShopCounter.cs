using System.Collections;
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
        if (ModalDialog.DoModal<TestShopDialog>(request.PurchasableItem) is not { } dialog) return Task.FromResult(new SimulatorPurchaseConfig(SimulatorPurchaseStatus.Failed));
        var decision = new TaskCompletionSource<SimulatorPurchaseConfig>();
        dialog.StartRoutine(Wait());
        return decision.Task;

        IEnumerator Wait()
        {
            string?[] answer = [null];
            yield return ModalDialog.WaitOnClose(dialog, answer);
            decision.SetResult(new SimulatorPurchaseConfig(answer[0] == TestShopDialog.Buy ? SimulatorPurchaseStatus.Success : SimulatorPurchaseStatus.Cancelled));
        }
    }
}

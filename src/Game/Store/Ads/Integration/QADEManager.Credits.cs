/*
 * Has a credit validated before listeners hear of it. CreditAvailable, attached when the SDK is
 * started, hands Validate two callbacks, which end in OnCreditValidationSuccess or, through
 * Refuse, in OnCreditValidationFailure.
 */
namespace Orvane.Ads.Engine.Integration;

/// <summary>What was earned by watching is made sure of, and said.</summary>
public sealed partial class QADEManager
{
    private const string VALIDATION_ERROR_STRING = "Validation Error";

    private void CreditAvailable(Credit credit)
    {
        credit.Validate(
            reward =>
            {
                if (reward == null)
                {
                    Refuse();
                    return;
                }

                // Goes before the listeners, so it has run even if one of them throws.
                credit.NotifyGranted();
                OnCreditValidationSuccess.Tell(new(credit.SlotName, credit.SurfaceName, reward.type, reward.value, reward.validity, reward.validitySignature));
            },
            (errorCode, _) =>
            {
                // A final error is notified as granted too, yet listeners still hear of a refusal.
                if (Credit.IsFinal(errorCode)) credit.NotifyGranted();
                Refuse();
            });

        void Refuse() => OnCreditValidationFailure.Tell(new(credit.SlotName, credit.SurfaceName, "", VALIDATION_ERROR_STRING));
    }
}

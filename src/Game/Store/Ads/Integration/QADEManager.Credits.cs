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

                credit.NotifyGranted();
                OnCreditValidationSuccess.Tell(new(credit.SlotName, credit.SurfaceName, reward.type, reward.value, reward.validity, reward.validitySignature));
            },
            (errorCode, _) =>
            {
                // those are over for good: without a word they would come again
                if (errorCode is Credit.E_W2E_EXCEEDED_LIMIT_FOR_TIME_PERIOD or Credit.E_W2E_INVALID_SIGNATURE or Credit.E_W2E_EXPIRED_CLAIM or Credit.E_W2E_REWARD_CLAIMED)
                    credit.NotifyGranted();
                Refuse();
            });

        void Refuse() => OnCreditValidationFailure.Tell(new(credit.SlotName, credit.SurfaceName, "", VALIDATION_ERROR_STRING));
    }
}

using System.Collections;
using System.Globalization;
using Orvane.Core.Util;

public class AgeGateHardGateDialogViewModel : ViewModelBase
{
    private static long SecondsLeft => new Rest(AgeGateManager.LastCollectedTimestamp + AgeGateManager.CooldownPeriod, AgeGateManager.CooldownPeriod)
        .Left(JXTime.CurrentServerTimeWithOffsetAndFallback);

    public bool CanUpdateAge => AgeGateManager.Instance.Exists() && SecondsLeft == 0;
    public string Timer => LocaleFormatter.formatRelativeTimeRoundedToThreeUnits(SecondsLeft);
    public bool IsAccountDeletionEnabled => ComplianceManager.IsAccountDeletionEnabled;
    public string PlayerId => JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture);

    /// <summary>For whoever writes to the publisher about it: from here no way leads to the settings, where it stands otherwise.</summary>
    public string PlayerName => QLoc.T2("Dialogs", "GameSettings_PlayerID", "PLAYERID", PlayerId);

    public void OnClickUpdateAge()
    {
        Dialogs.Close(this);
        if (AgeGateManager.Instance.OrNull() is { } gate) gate.StartRoutine(gate.ShowAgeGateSelectionDialog());
        if (Get<ModalDialog>() is { } dialog) dialog.Clicked = true;
    }

    public void OnAccountDeletionClick()
    {
        if (!GameHelper.GenericOnlineCheck())
        {
            ToasterHelper.ShowMDSToaster(5);
            return;
        }

        ComplianceManager.Instance.OrNull()?.OpenDeleteConfirmationPage(static () => AgeGateManager.Instance.OrNull()?.CheckAndShowAgeGateFlow(null, false));
    }

    protected override void OnFirstRun() => StartRoutine(CountDown());

    private IEnumerator CountDown()
    {
        while (true)
        {
            NotifyAllPropertiesChanged();
            yield return Wait.UnscaledSeconds(1);
        }
    }
}

using System.Collections;

/// <summary>
/// Whether the player has agreed to the terms, and the new ones when the publisher names a time after that. It also tells him once that the policy
/// about his data has changed, while the publisher wants that to be told.
/// </summary>
public sealed class TosManager : Manager<TosManager>, IUserBlobCallbacks2
{
    /// <summary>On this machine; players from before the acceptance was saved with the game have only that.</summary>
    public const string SeenHere = "LegalNoticeSeen";

    private const string kBlobLastTimestamp = "lastTimestamp";
    private const string kHasSeenPPMigrationBlobKey = "hasSeenPPMigration";
    private const string PPMigrationSeen = "tazu_pp_migration_seen";

    private long _lastAccepted;
    private bool hasSeenPPMigration;

    public bool HasSeenTos => _lastAccepted != 0 || Preferences.GetInt(SeenHere) != 0;

    public bool ShouldShowTOS => Time("TOS_TimeStamp") is var due && JXTime.CurrentUnix() >= due && _lastAccepted < due;

    public bool HasSeenPPMigrationDialog => hasSeenPPMigration || Preferences.GetInt(PPMigrationSeen) == 1;

    public bool ShouldShowPrivacyPolicyMigration =>
        !HasSeenPPMigrationDialog
            && JXTime.CurrentUnix() is var now
            && now >= Time("PP_Migration_Start_Timestamp")
            && now <= Time("PP_Migration_End_Timestamp");

    public void SetSeenTos()
    {
        _lastAccepted = JXTime.CurrentUnix();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>The callback comes at once when there is nothing to agree to.</summary>
    public void ShowTos(Action? callback)
    {
        if (ShouldShowTOS) StartRoutine(AskToAgree(callback));
        else callback?.Invoke();
    }

    /// <inheritdoc cref="ShowTos"/>
    public void ShowPrivacyPolicyMigration(Action? callback)
    {
        if (ShouldShowPrivacyPolicyMigration) StartRoutine(TellPolicy(callback));
        else callback?.Invoke();
    }

    public void SetSeenPPMigrationDialog()
    {
        hasSeenPPMigration = true;
        Preferences.Set(PPMigrationSeen, 1);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public BlobSaveDictionary GetBlobDataToSave() => new() { { kBlobLastTimestamp, _lastAccepted }, { kHasSeenPPMigrationBlobKey, hasSeenPPMigration } };

    public void RestoreFromBlobData(JsonMap data)
    {
        _lastAccepted = OrvaneUtil.GetOrDefault(data, kBlobLastTimestamp, _lastAccepted);
        hasSeenPPMigration = OrvaneUtil.GetOrDefault(data, kHasSeenPPMigrationBlobKey, false);
    }

    /// <summary>0 for what the publisher doesn't say.</summary>
    private static long Time(string key) => JXQRuntime.GetOrDefault(key, 0L);

    private IEnumerator AskToAgree(Action? callback)
    {
        while (JXSystemMessageManager.checkingSystemMessages) yield return null; // what the publisher has to say comes first
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        var agrees = Dialogs.Open(new TOSAgreementDialog());
        if (agrees.IsCompleted)
        {
            callback?.Invoke();
            yield break;
        }

        GameHardwareManager.Instance.OrNull()?.DisableBackButton();
        yield return agrees;
        callback?.Invoke();
        if (agrees.Value) SetSeenTos(); // else he is asked at the next start
        GameHardwareManager.Instance.OrNull()?.RevertBackButtonToItsPrevState();
    }

    private IEnumerator TellPolicy(Action? callback)
    {
        var dialog = ModalDialog.DoModal<PrivacyPolicyMigrationDialog>();
        if (dialog.Exists()) SetSeenPPMigrationDialog();
        while (dialog.Exists() && dialog.IsOpen) yield return null;
        callback?.Invoke();
    }
}

using System.Globalization;
using Orvane.Qkit.Services.Storage;
using static ComplianceManager;

public partial class JXCloudSyncV2
{
    /// <summary>Somebody else has written: look at what is there, and decide.</summary>
    protected void HandleCASFailure(SyncResultHandler? callback)
    {
        var old = HeldCas;
        Download((result, remote) =>
        {
            var seen = HeldCas;
            if (result == StorageResult.Success) PutBack(old); // only what was decided may be written over
            if (result == StorageResult.NothingThere) HandleNothingThere(callback);
            else if (remote == null) OperationComplete(callback, SyncResult.StorageError);
            else if (BinaryMatch(remote, LocalBlobStore.CompressedContents))
            {
                PutBack(seen);
                OperationComplete(callback, SyncResult.NoActionTaken);
            }
            else if (IsOwnUpload(remote))
            {
                PutBack(seen);
                KeepLocalBlob(callback);
            }
            else if (JXGameManager.Instance.OrNull()?.GetEntitiesLoaded() == true) ResolveConflict(remote, callback, seen);
            else callback?.Invoke(SyncResult.NoActionTaken, null); // nobody can be asked before the game stands
        });
    }

    /// <summary>Somebody is said to have written, and there is nothing: the next sync may know better.</summary>
    protected virtual void HandleNothingThere(SyncResultHandler? callback) => OperationComplete(callback, SyncResult.StorageError);

    private void ResolveConflict(byte[] packed, SyncResultHandler? callback, Cas? seen)
    {
        var stored = LocalBlobStore.CompressedContents;
        Read(packed, remote => Read(stored, local =>
        {
            if (remote == null || local == null || hasEnded)
            {
                OperationComplete(callback, hasEnded ? SyncResult.Disabled : SyncResult.StorageError);
                return;
            }

            remote.Seen = seen;
            var isHandled = HandleCOPPAFlagSet(remote, callback) || HandleGDPRFlagState(remote, packed, callback) || HandleAppVersion(remote, callback)
                || HandleDataVersion(remote, callback) || HandleAdminModificationCounterDifference(remote, local, packed, callback);
            if (!isHandled) CustomResolveConflict(remote, local, packed, callback);
        }));
    }

    /// <summary>Null for one that can't be read.</summary>
    private void Read(byte[]? packed, Action<CloudSyncInfo?> then) => RunBeside(() =>
    {
        var info = CreateCloudSyncInfo();
        try
        {
            return packed != null && info.LoadFromBlobString(GetJsonFromCompressedBlob(packed)) ? info : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }, then);

    private bool HandleCOPPAFlagSet(CloudSyncInfo remote, SyncResultHandler? callback)
    {
        if (IsVisited) return false;
        JXSystemMessageManager.UpdateComplianceState(
            JXSystemMessageManager.ComplianceCategorieKeys.COPPA, remote.COPPAFlag ? 1 : 0, Explain("HandleCOPPAFlagSet", remote));
        if (!remote.COPPAFlag) return false;
        JXDebugLog.SplunkLog($"HandleCOPPAFlagSet remoteBlob.COPPAFlag[{remote.COPPAFlag}] playerIdPredicate={PlayerId}", "COMPLIANCE");
        StopSyncing();
        OperationComplete(callback, SyncResult.COPPAError, true);
        return true;
    }

    private bool HandleGDPRFlagState(CloudSyncInfo remote, byte[] packed, SyncResultHandler? callback)
    {
        if (IsVisited) return false;
        JXSystemMessageManager.UpdateComplianceState(
            JXSystemMessageManager.ComplianceCategorieKeys.GDPR, remote.GDPRFlag, Explain("HandleGDPRFlagState", remote));
        if (remote.GDPRFlag < 1) return false;
        JXDebugLog.SplunkLog($"HandleGDPRFlagState remoteBlob.GDPRFlag[{remote.GDPRFlag}] playerIdPredicate={PlayerId}", "COMPLIANCE");
        InvalidateCAS();
        OperationComplete(callback, SyncResult.GDPRError, true);
        if (JXSystemMessageManager.IsComplianceState(Gdpr_State.delete))
        {
            JXDebugLog.SplunkLog("IsComplianceState[GDPR] == Gdpr_State.deleteNow", "COMPLIANCE");
            AddDisabler();
            JXGameManager.GetBlobSavePauseHandle();
            LocalBlobStore.CompressedContents = packed;
            LocalBlobStore.WriteContentsToLocalStorageImmediate();
            if (JXSystemMessageManager.checkingSystemMessages)
            {
                JXSystemMessageManager.checkingSystemMessages = false;
                JXSystemMessageManager.UpdateComplianceState(Gdpr_State.deleteNow, "FlagState DeleteNow InSession");
            }
        }

        JXGameManager.CheckSystemMessagesEvent();
        return true;
    }

    private string Explain(string rule, CloudSyncInfo remote) => $"{rule} admin counter={remote.AdminModificationCounter} playerIdPredicate={PlayerId}";

    /// <summary>A newer game has written it.</summary>
    private bool HandleAppVersion(CloudSyncInfo remote, SyncResultHandler? callback)
    {
        var version = OrvaneConstants.AppVersionRequiredByCloudSync;
        if (version >= remote.RequiredAppVersion) return false;
        StopSyncing();
        OperationComplete(callback, SyncResult.AppVersionError, new AppVersionErrorArgs(remote.RequiredAppVersion, version, "resolve_app_version"));
        return true;
    }

    /// <summary>It needs newer data than the game has.</summary>
    private bool HandleDataVersion(CloudSyncInfo remote, SyncResultHandler? callback)
    {
        long version = JXProtoDatabase.GetSetting("DataVersion");
        if (version >= remote.RequiredDlcVersion) return false;
        StopSyncing();
        OperationComplete(callback, SyncResult.DlcVersionError, remote.RequiredDlcVersion);
        return true;
    }

    protected void StopSyncing()
    {
        InvalidateCAS();
        AddDisabler();
    }

    /// <summary>
    /// Whoever helps players changes a save and raises its counter: that one counts. Only a save of this machine in which nothing was played doesn't
    /// replace one with progress: then the player is asked.
    /// </summary>
    protected virtual bool HandleAdminModificationCounterDifference(CloudSyncInfo remote, CloudSyncInfo local, byte[] packed, SyncResultHandler? callback)
    {
        var (remoteLevel, localLevel) = (StringUtil.ParseInt(remote.GetLevelString(), 0), StringUtil.ParseInt(local.GetLevelString(), 0));
        if (remote.AdminModificationCounter == local.AdminModificationCounter) return false;
        if (remote.AdminModificationCounter > local.AdminModificationCounter)
        {
            var args = new KeepRemoteArgs(
                "KeepRemoteBlob", "AdminModCounterDiff", "RemoteIsGreater", Say(remote.AdminModificationCounter), Say(local.AdminModificationCounter));
            if (remoteLevel < localLevel)
                JXDebugLog.SplunkLog(
                    $"type=AdminModificationCounterDifference reason=Remote Blob [Level={remoteLevel}] is being overwritten on device [level={localLevel}]",
                    JXDebugLog.ErrorType.PlayerProgressLost, args.GetSplunkParams());
            PutBack(remote.Seen);
            KeepRemoteBlob(packed, callback, args);
            return true;
        }

        if (localLevel == 0 && remoteLevel > 0) return false;
        if (localLevel < remoteLevel)
            JXDebugLog.SplunkLog(
                $"type=AdminModificationCounterDifference reason=Local Blob [Level={localLevel}] has been chosen for device against remote [level={remoteLevel}]",
                JXDebugLog.ErrorType.PlayerProgressLost, "Reason=UNKNOWN");
        PutBack(remote.Seen);
        KeepLocalBlob(callback);
        return true;

        static string Say(long counter) => counter.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Nothing else has decided. Must report in the end. Without a decision the next sync meets the same conflict.</summary>
    protected virtual void CustomResolveConflict(CloudSyncInfo remote, CloudSyncInfo local, byte[] packed, SyncResultHandler? callback)
    {
        StopSyncing();
        OperationComplete(callback, SyncResult.Disabled);
    }

    /// <summary>The running game writes nothing any more: it would undo what has just come.</summary>
    protected void KeepRemoteBlob(byte[] packed, SyncResultHandler? callback, KeepRemoteArgs args)
    {
        JXGameManager.CorruptBlobDetected = false;
        if (TakeOver(packed))
        {
            JXGameManager.Instance.OrNull()?.DisableBlobSaveAndCloudSync();
            Preferences.DeleteKey(GameProgressManager.kPrefsSavedProgress); // it was won in the other game
            DefaultOperationComplete(callback, SyncResult.Downloaded, args);
        }
        else
        {
            InvalidateCAS();
            OperationComplete(callback, SyncResult.StorageError);
        }
    }

    protected virtual void KeepLocalBlob(SyncResultHandler? callback)
    {
        isDecided = true;
        NormalSync(callback);
    }

    /// <summary>The save that isn't taken stays beside the other one, for somebody who has changed his mind. False when there is no room for it.</summary>
    protected bool KeepOther(byte[]? packed) => packed == null || LocalBlobStore is not JXBlobIO store || store.KeepOther(packed);

    /// <summary>False when the disk didn't take it: then the old save is still there, and goes on.</summary>
    private bool TakeOver(byte[] packed)
    {
        if (!LocalBlobStore.IsNew)
        {
            LocalBlobStore.ReadContentsFromLocalStorageImmediate(false); // the game went on while he was choosing
            if (!KeepOther(LocalBlobStore.CompressedContents)) return false;
        }

        var seen = HeldCas;
        ForgetCopies();
        LocalBlobStore.CompressedContents = packed;
        LocalBlobStore.WriteContentsToLocalStorageImmediate();
        LocalBlobStore.ReadContentsFromLocalStorageImmediate(false);
        if (!BinaryMatch(packed, LocalBlobStore.CompressedContents)) return false;
        PutBack(seen);
        return true;
    }
}

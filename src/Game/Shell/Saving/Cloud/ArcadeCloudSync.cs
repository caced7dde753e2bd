/// <summary>The player's own save. When nothing else decides between two of them, he does.</summary>
public partial class ArcadeCloudSync(Func<string> playerIdPredicate, string blobType, IJXLocalBlobStorageImmediate localBlobStore)
    : JXCloudSyncV2(playerIdPredicate, blobType, localBlobStore)
{
    private const string blobSelectionV2Setting = "marzelmatch_blobselection_on_off";
    private const string kPrefsAbsorbAdminModificationCountDifference = "AbsorbAMC";

    /// <summary>The player is asked whatever he is doing; until the sync is over.</summary>
    public bool okToShowDialog { get; set; }

    /// <summary>Two saves have met while the player was busy: he will be asked later.</summary>
    public static bool IsChoiceWaiting { get; private set; }

    public static bool BlobSelectionV2ExperimentON => JXProtoDatabase.GetSetting(blobSelectionV2Setting)?.stringValue == "ON";

    internal static Type ResolveDialog => BlobSelectionV2ExperimentON ? typeof(JXCloudSyncResolveV2Dialog) : typeof(JXCloudSyncResolveDialog);

    /// <summary>The player's number is a new one: the counters of the two saves have nothing to do with each other, once.</summary>
    public static void AbsorbAdminModificationCountDifference()
    {
        Preferences.Set(kPrefsAbsorbAdminModificationCountDifference, 1);
        PlayerPrefsUtils.Save(nameof(AbsorbAdminModificationCountDifference));
    }

    /// <summary>Not while the window is put away or closed: nobody would see the question.</summary>
    public bool CanShowDialog() => JXGameManager.Instance.OrNull()?.IsPaused != true && (okToShowDialog || GlobalHelper.IsPlayerFree);

    public override JXCloudSyncV2 New(Func<string> playerId, string blobType, IJXLocalBlobStorageImmediate store) =>
        new ArcadeCloudSync(playerId, blobType, store);

    protected override JXCloudSyncV2.CloudSyncInfo CreateCloudSyncInfo() => new CloudSyncInfo();

    protected override void OperationComplete(SyncResultHandler? callback, SyncResult result, object? details = null)
    {
        okToShowDialog = false;
        if (result is SyncResult.Uploaded or SyncResult.Downloaded) IsChoiceWaiting = false;
        base.OperationComplete(callback, result, details);
    }

    protected override bool HandleAdminModificationCounterDifference(
        JXCloudSyncV2.CloudSyncInfo remote, JXCloudSyncV2.CloudSyncInfo local, byte[] packed, SyncResultHandler? callback)
    {
        if (!Preferences.HasKey(kPrefsAbsorbAdminModificationCountDifference))
            return base.HandleAdminModificationCounterDifference(remote, local, packed, callback);
        local.AdminModificationCounter = remote.AdminModificationCounter;
        if (JXGameManager.Instance.OrNull()?.LocalCloudSyncInfo is { } held) held.AdminModificationCounter = remote.AdminModificationCounter;
        LocalBlobStore.ReadContentsFromLocalStorageImmediate(true);
        if (Json.Deserialize(LocalBlobStore.Contents) is JsonMap blob && blob.GetValueOrDefault("MetaData") is JsonMap metaData
            && metaData.GetValueOrDefault(nameof(CloudSyncInfo)) is JsonMap info)
        {
            info[nameof(CloudSyncInfo.AdminModificationCounter)] = remote.AdminModificationCounter;
            LocalBlobStore.CompressedContents = null;
            LocalBlobStore.Contents = Json.Serialize(blob);
            LocalBlobStore.WriteContentsToLocalStorageImmediate();
        }

        Preferences.DeleteKey(kPrefsAbsorbAdminModificationCountDifference);
        PlayerPrefsUtils.Save(nameof(AbsorbAdminModificationCountDifference));
        return false;
    }

    protected override void CustomResolveConflict(
        JXCloudSyncV2.CloudSyncInfo remote, JXCloudSyncV2.CloudSyncInfo local, byte[] packed, SyncResultHandler? callback)
    {
        if (!CanShowDialog())
        {
            Postpone();
            return;
        }

        var dialog = JXUIManager.Instance.OrNull() is { } screens ? screens.OpenDialog(screens.GetCustomDialogPrefab(ResolveDialog)) : null;
        if (!dialog.Exists())
        {
            StopSyncing();
            OperationComplete(callback, SyncResult.Disabled);
            return;
        }

        var hasChosen = false;
        var (device, cloud) = (local.GetSummaryDictionary(), remote.GetSummaryDictionary());
        dialog.Add<OnGone>().Action = () => // closed by somebody else, without an answer
        {
            if (!hasChosen) Postpone();
        };
        if (dialog.Get<MarzelCloudSyncResolveViewModel>() is { } model) model.Initialize(null, [device, cloud, (Action<bool>)Choose]);
        else JXUIManager.Instance.OrNull()?.CloseDialog(dialog, false, true);

        void Choose(bool keepLocal)
        {
            hasChosen = true;
            var (deviceLevel, cloudLevel) = (OrvaneUtil.GetOrDefault(device, "level", 0), OrvaneUtil.GetOrDefault(cloud, "level", 0));
            if (keepLocal ? deviceLevel < cloudLevel : cloudLevel < deviceLevel)
                JXDebugLog.SplunkLog(
                    $"type=CustomResolveConflict reason=Level selected by User {Math.Min(deviceLevel, cloudLevel)} instead of {Math.Max(deviceLevel, cloudLevel)}",
                    JXDebugLog.ErrorType.PlayerProgressLost);
            if (keepLocal && !KeepOther(packed))
            {
                Postpone(); // the publisher's copy is the only one
                return;
            }

            PutBack(remote.Seen);
            if (keepLocal)
            {
                if (JXGameManager.Instance.OrNull()?.LocalCloudSyncInfo is { } held)
                    (held.RollbackCasMismatchTime, held.RollbackCasMismatchNum) = (remote.RollbackCasMismatchTime, remote.RollbackCasMismatchNum);
                KeepLocalBlob(callback);
            }
            else
                KeepRemoteBlob(
                    packed, callback, new KeepRemoteArgs("KeepRemoteBlob", "CustomResolveConflict", "ChoseRemote", $"{deviceLevel}", $"{cloudLevel}"));

            JXEngineNotifications.RaiseBlobConflictResolved(keepLocal);
        }

        void Postpone()
        {
            IsChoiceWaiting = true;
            OperationComplete(callback, SyncResult.NoActionTaken);
        }
    }
}

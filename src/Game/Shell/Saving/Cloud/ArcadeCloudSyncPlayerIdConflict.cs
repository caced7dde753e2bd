/// <summary>Another player has signed in: his save comes here, and nothing is written over it.</summary>
public sealed class ArcadeCloudSyncPlayerIdConflict(Func<string> playerIdPredicate, string blobType, IJXLocalBlobStorageImmediate localBlobStore)
    : ArcadeCloudSync(playerIdPredicate, blobType, localBlobStore)
{
    public override JXCloudSyncV2 New(Func<string> playerId, string blobType, IJXLocalBlobStorageImmediate store) =>
        new ArcadeCloudSyncPlayerIdConflict(playerId, blobType, store);

    public override void NormalSync(SyncResultHandler? callback)
    {
        if (LocalBlobStore.IsNew)
        {
            OperationComplete(callback, SyncResult.NoActionTaken);
            return;
        }

        LocalBlobStore.ReadContentsFromLocalStorageImmediate(false);
        HandleCASFailure(callback);
    }

    /// <summary>It may well come from this machine: he was here before.</summary>
    protected override bool IsOwnUpload(byte[] packed) => false;

    protected override bool HandleAdminModificationCounterDifference(
        JXCloudSyncV2.CloudSyncInfo remote, JXCloudSyncV2.CloudSyncInfo local, byte[] packed, SyncResultHandler? callback) => false;

    protected override void CustomResolveConflict(
        JXCloudSyncV2.CloudSyncInfo remote, JXCloudSyncV2.CloudSyncInfo local, byte[] packed, SyncResultHandler? callback)
    {
        PutBack(remote.Seen);
        KeepRemoteBlob(packed, callback, new KeepRemoteArgs("KeepRemoteBlob", "ArcadeCloud_ResolveConflict", "ChoseRemote", LevelOf(local), LevelOf(remote)));
    }

    /// <summary>He has never played: this game becomes his.</summary>
    protected override void HandleNothingThere(SyncResultHandler? callback) => KeepLocalBlob(callback);

    protected override void KeepLocalBlob(SyncResultHandler? callback)
    {
        InvalidateCAS();
        callback?.Invoke(SyncResult.NoActionTaken, null);
    }

    private static string LevelOf(JXCloudSyncV2.CloudSyncInfo info) =>
        info.GetSummaryDictionary() is var summary && summary.ContainsKey("level") ? OrvaneUtil.GetOrDefault(summary, "level", "-1") : "-1";
}

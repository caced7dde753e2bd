using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Storage;

/// <summary>
/// Keeps a saved game in step with its second copy at the publisher. Who writes there names the version that he has seen; when somebody else has
/// written meanwhile, rules decide which of the two saves stays, and in the end the player. Everything is called on the game's thread.
/// </summary>
public partial class JXCloudSyncV2
{
    private readonly Func<string> playerIdPredicate;
    private readonly Dictionary<BlobId, Cas> lastCasValues = [];
    private readonly HashSet<IDisposable> disablers = [];
    private bool hasEnded;

    /// <summary>
    /// The next upload follows from a conflict. When it meets another one, that one waits: a server that always finds one would never be left in peace.
    /// </summary>
    private bool isDecided;

    /// <param name="playerIdPredicate">Asked anew each time.</param>
    /// <param name="blobType">The name under which the copy is kept.</param>
    public JXCloudSyncV2(Func<string> playerIdPredicate, string blobType, IJXLocalBlobStorageImmediate localBlobStore)
    {
        this.playerIdPredicate = playerIdPredicate;
        BlobType = blobType;
        LocalBlobStore = localBlobStore;
        localBlobStore.OnLocalBackupRestored += (_, _) => ForgetCopies();
    }

    public delegate void SyncResultHandler(SyncResult result, object? details);

    public event Action? NormalSyncDisabledEvent;

    public enum SyncResult
    {
        NoActionTaken,
        Uploaded,
        Downloaded,
        Disabled,
        StorageError,
        AppVersionError,
        DlcVersionError,
        COPPAError,
        GDPRError,
    }

    private enum StorageResult
    {
        ServiceFailure,
        OperationFailure,
        Success,
        NothingThere,
    }

    public string BlobType { get; }
    public string PlayerId => playerIdPredicate();
    public IJXLocalBlobStorageImmediate LocalBlobStore { get; }

    /// <summary>It is a friend's save: what the law says about him says nothing about this player.</summary>
    public bool IsVisited { get; set; }

    /// <summary>Somebody holds it back, the publisher can't be reached, nobody is signed in, or another window plays this save.</summary>
    public bool IsDisabled => hasEnded || !Packages.IsOnline || UserFolder.IsTaken || disablers.Count > 0 || PlayerId is "" or "0";

    private BlobId Id => new(new Pid(PlayerId), BlobType);

    /// <summary>The same for another player, or another save.</summary>
    public virtual JXCloudSyncV2 New(Func<string> playerId, string blobType, IJXLocalBlobStorageImmediate store) =>
        GetType() == typeof(JXCloudSyncV2)
            ? new JXCloudSyncV2(playerId, blobType, store)
            : throw new NotSupportedException("Please override this method in your derived class!");

    /// <summary>The game that it belongs to was taken away. An answer that comes now decides nothing: nobody would load what it brings.</summary>
    public void End() => hasEnded = true;

    /// <summary>Nothing is synced until it is disposed.</summary>
    public IDisposable AddDisabler() => new DisableHandle(disablers);

    /// <summary>Before the saved game is read: a player who is new on this machine gets his game from the publisher.</summary>
    public void StartupSync(SyncResultHandler? callback)
    {
        if (!CanAsk) AddDisabler();
        if (IsDisabled) OperationComplete(callback, SyncResult.Disabled);
        else if (LocalBlobStore.IsNew) DownloadOnly(false, callback);
        else NormalSync(callback);
    }

    public virtual void NormalSync(SyncResultHandler? callback)
    {
        var wasDecided = isDecided;
        isDecided = false;
        if (IsDisabled)
        {
            OperationComplete(callback, SyncResult.Disabled);
            NormalSyncDisabledEvent.Tell();
            return;
        }

        if (LocalBlobStore.IsNew)
        {
            OperationComplete(callback, SyncResult.NoActionTaken);
            return;
        }

        LoadPersistedCasIfNecessary();
        LocalBlobStore.ReadContentsFromLocalStorageImmediate(false);
        if (LocalBlobStore.IsFromElsewhere) ForgetCopies(); // no copy is replaced by it unasked
        Upload(result =>
        {
            if (result == StorageResult.Success) OperationComplete(callback, SyncResult.Uploaded);
            else if (result == StorageResult.OperationFailure && !wasDecided) HandleCASFailure(callback);
            else OperationComplete(callback, SyncResult.StorageError);
        });
    }

    /// <summary>The publisher's copy takes the place of the saved game.</summary>
    public void DownloadOnly(bool treatNoContentAsAnError, SyncResultHandler? callback) => Download((result, packed) =>
    {
        if (packed == null)
        {
            InvalidateCAS();
            OperationComplete(callback, result == StorageResult.Success && !treatNoContentAsAnError ? SyncResult.Downloaded : SyncResult.StorageError);
            return;
        }

        Read(packed, remote =>
        {
            if (remote == null)
            {
                InvalidateCAS();
                OperationComplete(callback, SyncResult.StorageError, true);
            }
            else if (!HandleCOPPAFlagSet(remote, callback) && !HandleGDPRFlagState(remote, packed, callback) && !HandleAppVersion(remote, callback))
            {
                if (TakeOver(packed))
                {
                    OperationComplete(callback, SyncResult.Downloaded);
                    return;
                }

                InvalidateCAS();
                OperationComplete(callback, SyncResult.StorageError);
            }
        });
    });

    /// <summary>The saved game takes the place of the publisher's copy, and no rule is asked.</summary>
    /// <param name="ignoreCasFailures">Also where somebody else has written meanwhile.</param>
    public void UploadOnly(bool ignoreCasFailures, SyncResultHandler? callback) => Upload(result =>
    {
        if (result == StorageResult.Success) OperationComplete(callback, SyncResult.Uploaded);
        else if (result == StorageResult.ServiceFailure || !ignoreCasFailures) OperationComplete(callback, SyncResult.StorageError);
        else
        {
            Download((found, _) =>
            {
                if (found == StorageResult.Success) UploadOnly(false, callback); // now it knows which one it replaces
                else OperationComplete(callback, SyncResult.StorageError);
            });
        }
    });

    protected virtual CloudSyncInfo CreateCloudSyncInfo() => new();

    public CloudSyncInfo NewInfo() => CreateCloudSyncInfo();

    protected virtual void OperationComplete(SyncResultHandler? callback, SyncResult result, object? details = null) =>
        DefaultOperationComplete(callback, result, details);

    protected void DefaultOperationComplete(SyncResultHandler? callback, SyncResult result, object? details = null)
    {
        PersistCas();
        callback?.Invoke(result, details);
    }

    /// <summary>Whether there would be a dialog to ask the player which save he keeps.</summary>
    private static bool CanAsk => DialogTemplates.PathFromTypeName.ContainsKey(ArcadeCloudSync.ResolveDialog.Name);

    private sealed class DisableHandle : IDisposable
    {
        private readonly HashSet<IDisposable> _handles;

        public DisableHandle(HashSet<IDisposable> handles)
        {
            _handles = handles;
            handles.Add(this);
        }

        public void Dispose() => _handles.Remove(this);
    }
}

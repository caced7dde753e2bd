using System.IO.Compression;
using System.Security.Cryptography;
using Orvane.Core.Tasks;
using Orvane.Qkit.Services.Storage;

public partial class JXCloudSyncV2
{
    private const int UploadsRemembered = 100; // whoever hears no right answer for an evening still knows his own save
    private const string SeenVersion = "CasKey_";
    private const string SentSaves = "Uploads_";

    /// <summary>Each server counts for itself, and gives out the same numbers to other players.</summary>
    public string CasKey => $"{SeenVersion}{PlayerId}_{BlobType}{Packages.NameOfServer()}";

    /// <summary>
    /// What was uploaded last. Who is cut off between an upload and noting its version would otherwise meet his own save as a stranger's.
    /// </summary>
    private string UploadsKey => $"{SentSaves}{PlayerId}_{BlobType}{Packages.NameOfServer()}";

    /// <summary>The next upload makes the copy, or finds out that there is one.</summary>
    public void InvalidateCAS()
    {
        lastCasValues.Remove(Id);
        if (!Preferences.HasKey(CasKey) && !Preferences.HasKey(UploadsKey)) return;
        Preferences.DeleteKey(CasKey);
        Preferences.DeleteKey(UploadsKey);
        Preferences.SaveBeside();
    }

    /// <summary>
    /// The save on this machine is another one from now on. It doesn't come from any copy that was seen before, here, at another server or as another
    /// player, and none of them is replaced by it before the player was asked.
    /// </summary>
    public void ForgetCopies()
    {
        if (IsVisited)
        {
            InvalidateCAS();
            return;
        }

        lastCasValues.Clear();
        Preferences.DeleteKeys(SeenVersion);
        Preferences.DeleteKeys(SentSaves);
        if (Preferences.IsChanged) PlayerPrefsUtils.Save(nameof(ForgetCopies)); // at once: the other save comes right behind it
    }

    public static bool BinaryMatch(byte[]? one, byte[]? other) => one != null && other != null && one.AsSpan().SequenceEqual(other);

    /// <summary>A packed save as text.</summary>
    public static string GetJsonFromCompressedBlob(byte[] packed) =>
        System.Text.Encoding.UTF8.GetString(JXZip.ConvertBytesZlib(packed, CompressionMode.Decompress));

    /// <summary>What lies under each key in turn, one inside the other. Where the way ends, the rest stays empty.</summary>
    public static object?[] GetNestedData(JsonMap? data, IReadOnlyList<string> keys)
    {
        var found = new object?[keys.Count];
        for (var i = 0; i < found.Length && data != null; i++) data = (found[i] = data.GetValueOrDefault(keys[i])) as JsonMap;
        return found;
    }

    private void LoadPersistedCasIfNecessary()
    {
        if (!lastCasValues.ContainsKey(Id) && Preferences.HasKey(CasKey)) lastCasValues[Id] = new Cas(Preferences.GetString(CasKey));
    }

    private void PersistCas()
    {
        if (IsVisited || !lastCasValues.TryGetValue(Id, out var cas) || Preferences.GetString(CasKey) == cas.ToString()) return;
        Preferences.Set(CasKey, cas.ToString());
        Preferences.SaveBeside();
    }

    protected void PutBack(Cas? cas)
    {
        if (cas is { } known) lastCasValues[Id] = known;
        else lastCasValues.Remove(Id);
    }

    private Cas? HeldCas => lastCasValues.TryGetValue(Id, out var cas) ? cas : null;

    /// <summary>A damaged file must not take the place of a good copy, so it is read before.</summary>
    private void Upload(Action<StorageResult> callback)
    {
        if (LocalBlobStore.CompressedContents is not { } packed)
        {
            callback(StorageResult.ServiceFailure);
            return;
        }

        RunBeside(() => IsWhole(packed) ? (Convert.ToBase64String(packed), HashOf(packed)) : default, ((string? Text, string Hash) save) =>
        {
            if (save.Text == null) callback(StorageResult.ServiceFailure);
            else Send(save.Text, save.Hash, callback);
        });
    }

    private void Send(string text, string hash, Action<StorageResult> callback)
    {
        Remember(hash);
        var id = Id;
        Packages.Storage!.Service!.SaveBlob(id, text, HeldCas, false, null, true).Callback(call =>
        {
            if (!call.IsCompletedSuccessfully)
            {
                JXDebugLog.SplunkLog("Upload response failed due to canceled or faulted task", "TaskError");
                callback(StorageResult.ServiceFailure);
            }
            else if (call.Result is { IsSuccessful: true, Cas: var cas })
            {
                lastCasValues[id] = cas;
                callback(StorageResult.Success);
            }
            else
            {
                var isConflict = call.Result.ErrorValue is StorageError.CasMismatch or StorageError.AlreadyExists;
                if (!isConflict) JXDebugLog.SplunkLog($"Upload response error: error={call.Result.ErrorInfo}", "BlobFailure");
                callback(isConflict ? StorageResult.OperationFailure : StorageResult.ServiceFailure);
            }
        });
    }

    /// <summary>Gives the packed save; null when there is none that can be read.</summary>
    private void Download(Action<StorageResult, byte[]?> callback)
    {
        var id = Id;
        Packages.Storage!.Service!.GetBlob(id, Orvane.Qkit.Services.Storage.BlobType.Regular).Callback(call =>
        {
            if (!call.IsCompletedSuccessfully)
                JXDebugLog.SplunkLog(
                    "DownloadBlob_Internal:GetBlob task faulted or was canceled. The save on this machine is used; the next sync asks again", "TaskError");
            if (!call.IsCompletedSuccessfully || !call.Result.IsSuccessful)
            {
                callback(
                    call is { IsCompletedSuccessfully: true, Result.ErrorValue: StorageError.DoesNotExist }
                        ? StorageResult.NothingThere
                        : StorageResult.OperationFailure,
                    null);
                return;
            }

            lastCasValues[id] = call.Result.Blob!.Cas;
            callback(StorageResult.Success, Decode(call.Result.Blob.Blob));
        });
    }

    private static byte[]? Decode(string text)
    {
        try
        {
            return text == "" ? null : Convert.FromBase64String(text);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    private void Remember(string hash)
    {
        var known = Preferences.GetString(UploadsKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (known.Contains(hash)) return;
        Preferences.Set(UploadsKey, string.Join(' ', known.TakeLast(UploadsRemembered - 1).Append(hash)));
        Preferences.SaveBeside();
    }

    /// <summary>It comes from here, and nobody else has written since.</summary>
    protected virtual bool IsOwnUpload(byte[] packed) => Preferences.GetString(UploadsKey).Split(' ').Contains(HashOf(packed));

    private static string HashOf(byte[] packed) => Convert.ToHexString(SHA1.HashData(packed));

    /// <summary>Its checksum holds, and it is a saved game.</summary>
    private static bool IsWhole(byte[] packed)
    {
        try
        {
            return Json.Deserialize(GetJsonFromCompressedBlob(packed)) is JsonMap;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    /// <summary>
    /// A large save takes longer to read than a frame lasts. Without a window it is done at the beginning of the next tick, the same way each time.
    /// </summary>
    private static void RunBeside<T>(Func<T> work, Action<T> then)
    {
        if (OwnPublisher.HasThread) Task.Run(work).ContinueWith(ended => MainThread.Post(() => then(ended.Result)), TaskScheduler.Default);
        else MainThread.Post(() => then(work()));
    }
}

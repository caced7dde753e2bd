using System.Collections;
using System.Globalization;
using System.IO.Compression;
using System.Text;

public partial class JXBlobIO
{
    private const string DamagedExtension = "_damaged";

    public virtual void ReadContentsFromLocalStorageImmediate(bool decompress)
    {
        Forget();
        if (JXGameManager.CorruptBlobDetected) return;
        try
        {
            CompressedContents = ReadBlob();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogException(error);
            return;
        }

        if (decompress && CompressedContents is { } packed) Contents = Unpack(packed);
    }

    public virtual IEnumerator ReadContentsFromLocalStorageCoroutine(bool decompress)
    {
        Forget();
        if (JXGameManager.CorruptBlobDetected) yield break;
        try
        {
            CompressedContents = ReadBlob();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Report("ReadContentsFromLocalStorageCoroutine: Error reading blob. source:" + FilePath, "UserBlob_Read_Failed", error);
            DecompresionException = true;
            yield break;
        }

        if (!decompress || CompressedContents is not { } packed) yield break;
        var zip = new JXZipCoroutine(packed, CompressionMode.Decompress, SliceInMs);
        for (var steps = zip.Convert(); steps.MoveNext();) yield return steps.Current;
        if (zip.Output is { } text) Contents = Encoding.UTF8.GetString(text);
        DecompresionException = zip.Exception != null;
    }

    /// <summary>
    /// What a save that was cut off has left behind is the newest, if it is whole; then the backup with the higher level,
    /// then the younger one. A damaged file is set aside, never deleted.
    /// </summary>
    public virtual bool Restore()
    {
        if (FilePath is not { } path) return false;
        if (!SetAside()) return false;
        if (GetBlobFileLevel(TemporaryPath!) >= 0) return Take(TemporaryPath!);
        if (!isBackedUp) return false;
        var (a, b) = (BackupFilePathA!, BackupFilePathB!);
        var (levelOfA, levelOfB) = (GetBlobFileLevel(a), GetBlobFileLevel(b));
        if (levelOfA < 0 && levelOfB < 0)
        {
            Report($"RestoreBackupBlobFromFilePair: No valid backup files at {a} OR {b}", "UserBlob_Restore_Failed");
            return false;
        }

        return Take(levelOfA > levelOfB || levelOfA == levelOfB && TimeOf(a) > TimeOf(b) ? a : b);

        bool Take(string copy)
        {
            try
            {
                File.Copy(copy, path, true);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Report($"RestoreBackupBlobFromFilePair: Failed to copy backup {copy} user blob to {path}", "UserBlob_Restore_Failed", error);
                return false;
            }

            OnLocalBackupRestored?.Invoke(JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture), copy);
            Report($"RestoreBackupBlobFromFilePair: Copies backup {copy} user blob to {path}", "UserBlob_Restore_Success");
            return true;
        }
    }

    /// <summary>The highest level that was passed in the saved game of a file; -1 when it can't be read.</summary>
    public static long GetBlobFileLevel(string fullPath)
    {
        try
        {
            if (!HasContent(fullPath)) return -1;
            return Json.Deserialize(Unpack(Unfold(File.ReadAllBytes(fullPath)))) is JsonMap document && OrvaneUtil.GetDictionary(document, "MetaData") is { } metaData
                && OrvaneUtil.GetDictionary(metaData, "Details") is { } details ? OrvaneUtil.GetOrDefault(details, "level", -1L) : -1;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Report("GetBlobFileAsJson: Error deserializing JSON. source:" + fullPath, "UserBlob_JSON_Failed", error);
            return -1;
        }
    }

    private static string Unpack(byte[] packed) => Encoding.UTF8.GetString(JXZip.ConvertBytesZlib(packed, CompressionMode.Decompress));

    private void Forget()
    {
        CompressedContents = null;
        Contents = null;
        DecompresionException = false;
    }

    private byte[]? ReadBlob()
    {
        if (FilePath is not { } path || IsNew || !IsValid && !Restore()) return null;
        return Unfold(File.ReadAllBytes(path));
    }

    private bool SetAside()
    {
        if (!IsValid) return true;
        var name = $"{FilePath}{DamagedExtension}_{WallClock.UtcNow:yyyyMMdd-HHmmss}";
        try
        {
            File.Move(FilePath!, name, true);
            StageLog.Warning($"The saved game can't be read. It was kept as {name}.");
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Report("Restore: Error setting the damaged blob aside. source:" + FilePath, "UserBlob_Copy_Failed", error);
            return false;
        }
    }
}

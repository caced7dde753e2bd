using System.Collections;
using System.Globalization;
using System.IO.Compression;
using System.Text;

public partial class JXBlobIO
{
    private const string DamagedExtension = "_damaged";

    private readonly HashSet<string> _tried = [];
    private string? _source;

    /// <summary>
    /// What was read isn't what this game has written last: somebody has put another save there, from an older copy of the folder or from another machine.
    /// </summary>
    public bool IsFromElsewhere
    {
        get
        {
            if (CompressedContents is not { } packed || !isBackedUp) return false;
            try
            {
                return ReadMark() is { Length: > 0 } known && !known.Contains(HashOf(packed));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return false; // nobody knows
            }
        }
    }

    /// <summary>The file itself is damaged and could not be set aside: nothing may be written over it.</summary>
    public bool IsDamageInTheWay { get; private set; }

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
    /// Finds something to read in place of a damaged file, which is set aside, never deleted. What a save that was cut off has left behind is
    /// the newest, if it is whole; then the backup with the higher level, then the younger one. Each is tried once.
    /// </summary>
    public virtual bool Restore()
    {
        if (FilePath is not { } path) return false;
        IsDamageInTheWay = !SetAside(path, File.Move);
        if (FindBestCopy() is not { } copy)
        {
            Report($"RestoreBackupBlobFromFilePair: No valid backup files at {BackupFilePathA} OR {BackupFilePathB}", "UserBlob_Restore_Failed");
            return false;
        }

        _tried.Add(copy);
        _source = copy;
        try
        {
            if (!IsDamageInTheWay && !UserFolder.IsTaken)
            {
                File.Copy(copy, path, true);
                _source = null; // later saves stand there
            }

            Report($"RestoreBackupBlobFromFilePair: Copies backup {copy} user blob to {path}", "UserBlob_Restore_Success");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // It is read where it is.
            Report($"RestoreBackupBlobFromFilePair: Failed to copy backup {copy} user blob to {path}", "UserBlob_Restore_Failed", error);
        }

        OnLocalBackupRestored?.Invoke(JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture), copy);
        return true;
    }

    /// <summary>The highest level that was passed in the saved game of a file; -1 when it can't be read.</summary>
    public static long GetBlobFileLevel(string fullPath)
    {
        try
        {
            if (!HasContent(fullPath)) return -1;
            return Json.Deserialize(Unpack(Unfold(File.ReadAllBytes(fullPath)))) is JsonMap document
                && OrvaneUtil.GetDictionary(document, "MetaData") is { } metaData
                && OrvaneUtil.GetDictionary(metaData, "Details") is { } details ? OrvaneUtil.GetOrDefault(details, "level", -1L) : -1;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Report("GetBlobFileAsJson: Error deserializing JSON. source:" + fullPath, "UserBlob_JSON_Failed", error);
            return -1;
        }
    }

    /// <summary>Part of the file can't be used, and the next save will be without it: it stays for somebody who can mend it.</summary>
    public void KeepAside() => SetAside(FilePath, File.Copy);

    private static string Unpack(byte[] packed) => Encoding.UTF8.GetString(JXZip.ConvertBytesZlib(packed, CompressionMode.Decompress));

    private void Forget()
    {
        CompressedContents = null;
        Contents = null;
        DecompresionException = false;
    }

    private byte[]? ReadBlob()
    {
        if (FilePath is not { } path || IsNew) return null;
        if (_source != null || IsValid || Restore()) return Unfold(File.ReadAllBytes(_source ?? path));
        DecompresionException = _lost[fileName] = true; // there was a game, and nothing of it is left: that isn't a new one
        return null;
    }

    private string? FindBestCopy()
    {
        if (!_tried.Contains(TemporaryPath!) && IsUsable(TemporaryPath!)) return TemporaryPath;
        string[] backups = isBackedUp ? [BackupFilePathB!, BackupFilePathA!] : [];
        return backups.Except(_tried).Where(IsUsable).OrderByDescending(GetBlobFileLevel).ThenByDescending(TimeOf).FirstOrDefault();
    }

    private static bool IsUsable(string path)
    {
        if (GetBlobFileLevel(path) >= 0) return true;
        SetAside(path, File.Move);
        return false;
    }

    /// <summary>False when the file is still where it was.</summary>
    private static bool SetAside(string? path, Action<string, string> take)
    {
        if (!HasContent(path)) return true;
        if (UserFolder.IsTaken) return false;
        var name = $"{path}{DamagedExtension}_{WallClock.UtcNow:yyyyMMdd-HHmmss}";
        var free = name;
        for (var number = 2; File.Exists(free); number++) free = $"{name}-{number}";
        try
        {
            take(path!, free);
            StageLog.Warning($"A saved game, or a part of it, can't be read. It was kept as {free}.");
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Report("Restore: Error setting the damaged blob aside. source:" + path, "UserBlob_Copy_Failed", error);
            return false;
        }
    }
}

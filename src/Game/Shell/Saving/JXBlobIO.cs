using System.Collections;
using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Keeps one saved game in the player's folder: its file, and two backups of which the older one is always replaced. A new
/// save takes the old one's place in one go, so whoever is cut off finds one of them whole. The files are zlib streams whose
/// two first bytes are folded into one.
/// </summary>
public partial class JXBlobIO(string fileName, bool isBackedUp) : IJXLocalBlobStorageImmediate, IJXLocalBlobStorageCoroutine
{
    private const string FILE_A_NAME_EXT = "_A";
    private const string FILE_B_NAME_EXT = "_B";
    private const string TemporaryExtension = "_temp";
    private const string OtherExtension = "_other";
    private const string MarkExtension = "_mark";
    private const int SliceInMs = 5;

    // A save may still be on its way to the disk when the next one comes: the later one stays.
    private static object _gate = new();
    private static int _lastTicket;
    private static Dictionary<string, int> _lastWritten = [];
    private static ConcurrentDictionary<string, bool> _refused = [];
    private static Task _writing = Task.CompletedTask;
    private static ConcurrentDictionary<string, bool> _lost = [];

    /// <summary>Null without a folder: nothing is then kept.</summary>
    public string? FilePath => UserFolder.At(fileName);

    public string? BackupFilePathA => UserFolder.At(fileName + FILE_A_NAME_EXT);
    public string? BackupFilePathB => UserFolder.At(fileName + FILE_B_NAME_EXT);
    private string? TemporaryPath => UserFolder.At(fileName + TemporaryExtension);

    /// <summary>Tells by their checksums which save the game has written last, and which it was about to write.</summary>
    private string? MarkPath => UserFolder.At(fileName + MarkExtension);

    public virtual Action<string, string>? OnLocalBackupRestored { get; set; }
    public virtual byte[]? CompressedContents { get; set; }
    public virtual string? Contents { get; set; }

    /// <summary>There is a file, but it can't be read.</summary>
    public bool DecompresionException { get; private set; }

    public virtual bool IsNew => !File.Exists(FilePath) && (!isBackedUp || !File.Exists(BackupFilePathA) && !File.Exists(BackupFilePathB));

    public virtual bool IsValid => HasContent(FilePath);

    /// <summary>The disk hasn't taken the newest save, whatever smaller things it may take.</summary>
    public static bool WasRefused(string fileName) => _refused.ContainsKey(fileName);

    /// <summary>There was a game, and nothing of it is left that can be read, whoever has tried first.</summary>
    public static bool WasLost(string fileName) => _lost.ContainsKey(fileName);

    /// <summary>Before the game ends: what is on its way to the disk arrives there.</summary>
    public static void Finish() => _writing.Wait();

    public virtual void WriteContentsToLocalStorageImmediate()
    {
        if (JXGameManager.CorruptBlobDetected || FilePath == null) return;
        if (CompressedContents == null && Contents != null)
            CompressedContents = JXZip.ConvertBytesZlib(Encoding.UTF8.GetBytes(Contents), CompressionMode.Compress);
        if (CompressedContents is { } packed) Write(packed, NextTicket());
    }

    /// <summary>Packs in slices; the disk, which may take its time, is waited for beside the game.</summary>
    public virtual IEnumerator WriteContentsToLocalStorageCoroutine()
    {
        if (JXGameManager.CorruptBlobDetected || FilePath == null) yield break;
        var ticket = NextTicket();
        if (CompressedContents == null && Contents != null)
        {
            var zip = new JXZipCoroutine(Encoding.UTF8.GetBytes(Contents), CompressionMode.Compress, SliceInMs);
            for (var steps = zip.Convert(); steps.MoveNext();) yield return steps.Current;
            CompressedContents = zip.Output;
        }

        if (CompressedContents is not { } packed) yield break;
        var writing = _writing = Task.Run(() => Write(packed, ticket));
        while (!writing.IsCompleted) yield return null;
    }

    /// <summary>Keeps beside this saved game another one that was given up for it: renamed, it can be played again. False when it can't be written.</summary>
    public bool KeepOther(byte[] packed)
    {
        if (UserFolder.At(fileName + OtherExtension) is not { } path) return true;
        try
        {
            if (File.Exists(path)) File.Move(path, $"{path}_{TimeOf(path):yyyyMMdd-HHmmssfff}", true); // it may be the only one of its kind, too
            UserFolder.Replace(path, Fold(packed));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Report("KeepOther: Error writing the other blob. destination:" + path, "UserBlob_Copy_Failed", error);
            return false;
        }
    }

    public virtual void DeleteBlobFromLocalStorage()
    {
        if (JXGameManager.CorruptBlobDetected || FilePath == null) return;
        foreach (var path in (string?[])[FilePath, BackupFilePathA, BackupFilePathB, MarkPath])
            if (File.Exists(path)) File.Delete(path);
        _lost.TryRemove(fileName, out _);
    }

    private static int NextTicket() => Interlocked.Increment(ref _lastTicket);

    private static bool HasContent(string? path) => path != null && new FileInfo(path) is { Exists: true, Length: > 0 };

    private static DateTime TimeOf(string path) => File.GetLastWriteTimeUtc(path);

    private void Write(byte[] packed, int ticket)
    {
        if (UserFolder.IsTaken) return;
        lock (_gate)
        {
            if (ticket < _lastWritten.GetValueOrDefault(fileName)) return;
            try
            {
                if (isBackedUp) Mark(packed);
                UserFolder.Replace(FilePath!, Fold(packed), TemporaryPath!);
                _lastWritten[fileName] = ticket;
                _refused.TryRemove(fileName, out _);
                _lost.TryRemove(fileName, out _);
                if (isBackedUp) SaveBackup(FilePath!, BackupFilePathA!, BackupFilePathB!);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                _refused[fileName] = true;
                Report("JXBlobIO::WriteCompressedContents threw an IOException!", "IOException", error); // the player has been told
            }
        }
    }

    /// <summary>
    /// It stands there before the save does: wherever the game is cut off, one of the two is there. Saves that the disk has refused never were, so
    /// the other one is what lies there now.
    /// </summary>
    private void Mark(byte[] packed)
    {
        var there = HasContent(FilePath)
            && ReadMark() is { Length: > 0 } known
            && HashOf(Unfold(File.ReadAllBytes(FilePath!))) is var hash
            && known.Contains(hash)
            ? $"{hash} "
            : "";
        File.WriteAllText(MarkPath!, there + HashOf(packed));
    }

    private string[] ReadMark() => File.Exists(MarkPath) ? File.ReadAllText(MarkPath).Split(' ', StringSplitOptions.RemoveEmptyEntries) : [];

    private static string HashOf(byte[] packed) => Convert.ToHexString(SHA1.HashData(packed));

    /// <summary>Fills a missing backup, or replaces the older one.</summary>
    private static void SaveBackup(string source, string a, string b)
    {
        var target = !HasContent(a) ? a : !HasContent(b) || IsFromTomorrow(b) || (TimeOf(a) >= TimeOf(b) && !IsFromTomorrow(a)) ? b : a;
        try
        {
            File.Copy(source, target, true);
            File.SetLastWriteTimeUtc(target, DateTime.UtcNow); // the copy has the source's time, and two saves can share one
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Report($"SaveBackup: Error copying backup blob. source:{source}, destination:{target}", "UserBlob_Backup_Failed", error);
        }
    }

    /// <summary>Somebody has set the clock back: it would be the younger one for ever.</summary>
    private static bool IsFromTomorrow(string path) => TimeOf(path) > DateTime.UtcNow.AddMinutes(1);

    /// <summary>The method and the check of the header are always the same; what is left fits into a byte.</summary>
    private static byte[] Fold(byte[] packed)
    {
        var folded = packed[1..];
        folded[0] = (byte)((packed[0] >> 4) | ((packed[1] >> 1) & 0x70));
        return folded;
    }

    private static byte[] Unfold(byte[] folded)
    {
        var packed = new byte[folded.Length + 1];
        folded.CopyTo(packed, 1);
        var method = ((folded[0] & 0x0F) << 4) | 8;
        var flags = folded[0] >> 4 << 5;
        packed[0] = (byte)method;
        packed[1] = (byte)(flags + (31 - (method * 256 + flags) % 31) % 31);
        return packed;
    }

    private static void Report(string message, string errorType, Exception? error = null) => JXDebugLog.SplunkLog(message, errorType, error?.ToString() ?? "");
}

namespace Stage;

/// <summary>
/// Where the game keeps what belongs to this player. Only the program with the window has one: a test or a simulated game
/// leaves nothing behind unless it names a folder itself.
/// </summary>
public static class UserFolder
{
    private const int ProbeSize = 1 << 16;
    private const int MostAttempts = 10; // half a second

    private static FileStream? _claim; // held open as long as the program runs; the system lets go of it when that is killed

    /// <summary>Something couldn't be written: said the first time, and again once writing has worked in between.</summary>
    public static event Action<string>? Failed;

    /// <summary>Null keeps everything in memory.</summary>
    public static string? Path { get; set; }

    /// <summary>The same while something can be kept there; null otherwise.</summary>
    public static string? Writable => IsTaken || Fault != null ? null : Path;

    /// <summary>Why nothing can be written at the moment, and what to do about it; null while all is well.</summary>
    public static string? Fault { get; private set; }

    /// <summary>The last fault was a full disk, not a closed folder.</summary>
    public static bool IsFull { get; private set; }

    /// <summary>Another copy of the program works in the folder: this one reads there, but writes nothing.</summary>
    public static bool IsTaken { get; private set; }

    /// <summary>
    /// The usual place for this game's data on this system, for this user. It is made when something is written: where that fails, he hears of it,
    /// and can play.
    /// </summary>
    public static string Usual =>
        System.IO.Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "MarzelMatch");

    /// <summary>The path of a file in it, or null without a folder.</summary>
    public static string? At(string name) => Path == null ? null : System.IO.Path.Combine(Path, name);

    /// <summary>Tries whether the player's progress can be kept, so that he learns it now and not when he leaves.</summary>
    public static void Check()
    {
        if (At("probe") is not { } probe || !Claim()) return;
        try
        {
            Replace(probe, new byte[ProbeSize]);
            File.Delete(probe);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // it has been said
        }
    }

    /// <summary>Puts new contents in place of the old: whoever reads, and whoever is cut off, finds one or the other whole.</summary>
    /// <exception cref="IOException">It can't be written; the old contents are still there.</exception>
    public static void Replace(string path, ReadOnlySpan<byte> contents) => Replace(path, contents, path + ".new");

    /// <param name="temporary">Where the new contents stand until they are whole.</param>
    /// <param name="isSecret">Nobody else on this machine may read it.</param>
    /// <exception cref="IOException">It can't be written; the old contents are still there.</exception>
    public static void Replace(string path, ReadOnlySpan<byte> contents, string temporary, bool isSecret = false)
    {
        if (IsTaken) return;
        try
        {
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (isSecret && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var file = new FileStream(temporary, options))
            {
                file.Write(contents);
                file.Flush(true);
            }

            TakePlace(temporary, path);
            Fault = null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            TryDelete(temporary);
            Report(path, contents.Length, error);
            throw;
        }
    }

    /// <summary>
    /// The one file becomes the other. Windows refuses that while somebody reads the old one: a virus scanner, a backup, a second copy of the game. They
    /// are done in a moment.
    /// </summary>
    public static void TakePlace(string temporary, string path)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                File.Move(temporary, path, true);
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && attempt < MostAttempts && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(attempt * 10);
            }
        }
    }

    /// <summary>False when another copy of the program was here first.</summary>
    private static bool Claim()
    {
        try
        {
            Directory.CreateDirectory(Path!);
            _claim ??= new FileStream(At("lock")!, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (UnauthorizedAccessException)
        {
            return true; // the probe finds out
        }
        catch (IOException) when (File.Exists(At("lock")))
        {
            IsTaken = true;
            Tell($"The game is already open, and keeps what you do there in {Path}. What you do in this window won't be kept.");
        }
        catch (IOException)
        {
            return true;
        }

        return !IsTaken;
    }

    private static void Report(string path, int size, Exception error)
    {
        var folder = System.IO.Path.GetDirectoryName(path);
        IsFull = HasNoRoom(folder, size);
        Tell(IsFull
            ? $"The disk is full, so nothing you do will be kept. Make some room on the one that holds {folder}."
            : $"The game can't write into {folder}, so nothing you do will be kept. Check whether you may write there: {error.Message}");
    }

    private static void Tell(string fault)
    {
        var isKnown = Fault != null;
        Fault = fault;
        if (isKnown) return;
        StageLog.Warning(fault);
        if (MainThread.IsCurrent) Failed.Tell(fault);
        else MainThread.Post(() => Failed.Tell(fault));
    }

    private static bool HasNoRoom(string? folder, int size)
    {
        try { return folder != null && Directory.Exists(folder) && new DriveInfo(folder).AvailableFreeSpace <= size; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException) { return false; }
    }

    private static void TryDelete(string path)
    {
        try { File.Delete(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}

using Microsoft.Data.Sqlite;

namespace Orvane.Publishing;

public sealed partial class Publisher
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;
    private const long NumbersInAFile = 10_000_000;
    private const string SetAsideExtension = ".damaged-";

    /// <summary>Behind the file's name: something in it couldn't be read, so the next start begins a new one.</summary>
    private const string Damage = "-damaged";

    /// <summary>
    /// A file that can't be read is set aside: accounts come back as the games remember them, the rest with their next sync. Where nothing can be
    /// written, the publisher remembers as long as it runs.
    /// </summary>
    /// <param name="path">Null keeps everything in memory.</param>
    public static Publisher Open(string? path, Func<DateTime> clock, Action<string> warn)
    {
        try
        {
            if (path != null) Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (File.Exists(path + Damage)) SetAside(path!, clock(), warn);
            return new Publisher(path, clock);
        }
        catch (SqliteException error) when (path != null && IsDamage(error))
        {
            SetAside(path, clock(), warn);
            return new Publisher(path, clock);
        }
        catch (Exception error) when (path != null && error is SqliteException or IOException or UnauthorizedAccessException)
        {
            warn($"{path} can't be used, so accounts and the second copy of the save last only as long as the game runs: {error.Message}");
            return new Publisher(null, clock);
        }
    }

    private static bool IsDamage(SqliteException error) => error.SqliteErrorCode is Corrupt or NotADatabase;

    /// <summary>The next start sets the file aside. On a full disk the note can wait: the trouble comes back.</summary>
    private void NoteDamage(SqliteException error)
    {
        if (_path == null) return;
        try
        {
            File.WriteAllText(_path + Damage, error.Message);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Watch?.Note("The publisher's folder can't be written", trouble.Message);
        }
    }

    private static void SetAside(string path, DateTime now, Action<string> warn)
    {
        var aside = $"{path}{SetAsideExtension}{now:yyyyMMdd-HHmmss}";
        warn($"{path} is damaged. It was set aside as {aside}, and a new one begins.");
        foreach (var part in (string[])["-wal", "-shm", ""]) // the file last: whoever is cut off before finds it again, with its mark
            if (File.Exists(path + part)) File.Move(path + part, aside + part, true);
        File.Delete(path + Damage);
    }

    /// <summary>Those who had an account in a file that was set aside come back with its number: nobody else may have got it meanwhile.</summary>
    private void KeepOldNumbersFree()
    {
        if (_path == null) return;
        var lost = Directory.GetFiles(Path.GetDirectoryName(Path.GetFullPath(_path))!, Path.GetFileName(_path) + SetAsideExtension + "*").Length;
        if (lost > 0) Accounts.BeginNumbersAt(Database, Accounts.FirstId + lost * NumbersInAFile);
    }
}

using Microsoft.Data.Sqlite;

namespace Orvane.Publishing;

public sealed partial class Publisher
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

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

    private static void SetAside(string path, DateTime now, Action<string> warn)
    {
        var aside = $"{path}.damaged-{now:yyyyMMdd-HHmmss}";
        warn($"{path} is damaged. It was set aside as {aside}, and a new one begins.");
        File.Move(path, aside, true);
        foreach (var rest in (string[])["-wal", "-shm", Damage]) File.Delete(path + rest);
    }
}

using Microsoft.Data.Sqlite;
using Orvane.Core.Util;
using Orvane.Publishing;

/// <summary>
/// The publisher that lives in the game: no port, no network, and it remembers everything in the player's own folder. It answers on a thread of its
/// own beside the window; without one at the beginning of the next tick, so that a test goes the same way each time.
/// </summary>
public sealed class OwnPublisher : Component
{
    private const string FileName = "publisher.db";
    private const int SecondsToFinish = 5;
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    private readonly Lock _gate = new();
    private Publisher? _publisher;
    private Task _last = Task.CompletedTask;
    private volatile bool _isClosed;

    /// <summary>Set by the program with the window.</summary>
    public static bool HasThread { get; set; }

    /// <summary>One after another, in the order in which they were asked. The answer is null when the game ends before.</summary>
    public void Ask(Func<PublisherRequest> request, Action<PublisherReply?> answer)
    {
        if (HasThread) _last = _last.ContinueWith(_ => answer(Answer(request)), TaskScheduler.Default);
        else MainThread.Post(() => answer(Answer(request)));
    }

    protected override void OnDestroyed()
    {
        _isClosed = true;
        _last.Wait(TimeSpan.FromSeconds(SecondsToFinish));
        lock (_gate) _publisher?.Dispose();
    }

    private PublisherReply? Answer(Func<PublisherRequest> request)
    {
        lock (_gate)
        {
            if (_isClosed) return null;
            _publisher ??= Open(UserFolder.IsTaken ? null : UserFolder.At(FileName));
            return _publisher.Answer(request());
        }
    }

    /// <summary>
    /// A file that can't be read is set aside: the account comes back as the game remembers it, the rest with the next sync. Where nothing can be
    /// written, the publisher remembers as long as the game runs.
    /// </summary>
    private static Publisher Open(string? path)
    {
        try
        {
            if (path != null) Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            return Create(path);
        }
        catch (SqliteException error) when (path != null && error.SqliteErrorCode is Corrupt or NotADatabase)
        {
            var aside = $"{path}.damaged-{WallClock.UtcNow:yyyyMMdd-HHmmss}";
            StageLog.Warning($"{path} is damaged. It was set aside as {aside}, and a new one begins.");
            File.Move(path, aside, true);
            foreach (var rest in (string[])["-wal", "-shm"]) File.Delete(path + rest);
            return Create(path);
        }
        catch (Exception error) when (path != null && error is SqliteException or IOException or UnauthorizedAccessException)
        {
            StageLog.Warning($"{path} can't be used, so accounts and the second copy of the save last only as long as the game runs: {error.Message}");
            return Create(null);
        }
    }

    private static Publisher Create(string? path) => new(path, static () => WallClock.UtcNow);
}

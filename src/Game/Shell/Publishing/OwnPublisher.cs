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
            _publisher ??= Publisher.Open(UserFolder.IsTaken ? null : UserFolder.At(FileName), static () => WallClock.UtcNow, StageLog.Warning);
            return _publisher.Answer(request());
        }
    }
}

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
    public void Ask(Func<PublisherRequest> request, Action<PublisherReply?> answer) => Run(publisher => answer(publisher?.Answer(request())));

    /// <summary>A line over which the game hears news.</summary>
    public (Action<string> Receive, Action Close) OpenLine(Action<string> send, Action end)
    {
        Lines.Line? line = null;
        Run(publisher => line = publisher?.Lines.Open(send, end));
        return (text => Run(publisher =>
        {
            if (publisher != null) line?.Receive(text);
        }), () => Run(_ => line?.Close()));
    }

    /// <summary>It answers nobody any more, and lets go of its file.</summary>
    public void Finish()
    {
        _isClosed = true;
        _last.Wait(TimeSpan.FromSeconds(SecondsToFinish));
        lock (_gate) _publisher?.Dispose();
        _publisher = null;
    }

    protected override void OnDestroyed() => Finish();

    private static Publisher Open()
    {
        var publisher = Publisher.Open(UserFolder.IsTaken ? null : UserFolder.At(FileName), static () => WallClock.UtcNow, StageLog.Warning);
        publisher.Company.Invite();
        var catalog = ContentFolder.At("IAP/SIMULATOR.json");
        if (File.Exists(catalog)) publisher.Shop.Catalog = File.ReadAllText(catalog);
        return publisher;
    }

    private void Run(Action<Publisher?> work)
    {
        if (HasThread)
            _last = _last.ContinueWith(_ =>
            {
                RunNow(work);
                if (!JXBootstrap.LoadComplete) TickPacer.Hurry();
            }, TaskScheduler.Default);
        else MainThread.Post(() => RunNow(work));
    }

    private void RunNow(Action<Publisher?> work)
    {
        lock (_gate)
        {
            if (!_isClosed) _publisher ??= Open();
            work(_isClosed ? null : _publisher);
        }
    }
}

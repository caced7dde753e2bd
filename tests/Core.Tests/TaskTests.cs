#pragma warning disable xUnit1031 // every task here has ended when it is read: that it has is what is tested
using Xunit;

namespace Tests;

public class TaskTests
{
    private readonly List<string> _diary = [];
    private readonly ManualTimers _timers = new();

    [Fact]
    public void ContinuationsRunOnTheCompletingThread()
    {
        var source = new TaskCompletionSource<int>();
        var doubled = source.Task.CallbackOrForwardErrors(task => Task.FromResult(task.Result * 2)).Callback(task => task.Result + 1);
        source.Task.Callback(_ => _diary.Add(Environment.CurrentManagedThreadId.ToString()));
        source.SetResult(20);
        Assert.Equal(41, doubled.Result);
        Assert.Equal([Environment.CurrentManagedThreadId.ToString()], _diary);
    }

    /// <summary>Also where a plain await would come back later, or on another thread.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhatIsAwaitedInPlaceGoesOnInsideTheCompletingCall(bool hasContext)
    {
        var before = SynchronizationContext.Current;
        var source = new TaskCompletionSource<int>();
        var doubled = Double();
        SynchronizationContext.SetSynchronizationContext(hasContext ? new Never() : null);
        try
        {
            source.SetResult(20);
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(before);
        }
        Assert.True(doubled.IsCompleted);
        Assert.Equal((40, Environment.CurrentManagedThreadId), doubled.Result);

        async Task<(int, int)> Double()
        {
            var ended = await source.Task.Ended();
            return (ended.Result + await source.Task.InPlace(), Environment.CurrentManagedThreadId);
        }
    }

    [Fact]
    public void ErrorsAndCancellationPassOn()
    {
        var error = new InvalidOperationException("bad");
        var failed = Task.FromException<int>(error).CallbackOrForwardErrors(task => task.Result);
        Assert.Same(error, failed.Exception!.InnerException);
        Assert.True(Task.FromCanceled<int>(new CancellationToken(true)).CallbackOrForwardErrors(task => task.Result).IsCanceled);
        Assert.Equal("seen", Task.FromException(error).Callback(_ => "seen").Result);
    }

    [Fact]
    public void ATimeoutIsToldOnce()
    {
        var slow = new TaskCompletionSource<int>();
        slow.Task.CallbackWithTimeout((_, timedOut) => _diary.Add("slow " + timedOut), TimeSpan.FromSeconds(1), _timers);
        _timers.End();
        slow.SetResult(1);
        var quick = new TaskCompletionSource<int>();
        quick.Task.CallbackWithTimeout((_, timedOut) => _diary.Add("quick " + timedOut), TimeSpan.FromSeconds(1), _timers);
        quick.SetResult(1);
        _timers.End();
        Assert.Equal(["slow True", "quick False"], _diary);
    }

    [Fact]
    public void ALockLetsOneInAtATime()
    {
        var gate = new TaskLock();
        var first = new TaskCompletionSource<int>();
        gate.Lock(() => first.Task);
        var second = gate.Lock<int>(() => throw new InvalidOperationException("bad"));
        var third = gate.Lock(() => Task.FromResult(3));
        Assert.False(third.IsCompleted);
        first.SetException(new IOException());
        Assert.True(second.IsFaulted);
        Assert.Equal(3, third.Result);
    }

    [Fact]
    public void RetriesWaitLongerEachTime()
    {
        var attempts = 0;
        var retry = new RetryHelper<Result>(
            () => ++attempts == 2 ? Task.FromException<Result>(new IOException()) : Task.FromResult(Result.Error("no")),
            3, TimeSpan.FromSeconds(2), 3, TimeSpan.FromSeconds(10), dispatcher: _timers);
        var outcome = retry.RunTask();
        for (var i = 0; i < 3; i++)
        {
            Assert.False(outcome.IsCompleted);
            _timers.End();
        }
        Assert.False(outcome.Result.IsSuccessful);
        Assert.Equal(4, attempts);
        Assert.Equal([2, 6, 10], _timers.Delays);
    }

    [Fact]
    public void ActionsOfOtherThreadsWaitForTheQueue()
    {
        var dispatcher = new ManualThreadDispatcher(true);
        dispatcher.Invoke(() => _diary.Add("own"));
        var other = new Thread(() => dispatcher.Invoke(() => _diary.Add("other")));
        other.Start();
        other.Join();
        Assert.True(dispatcher.HasQueuedActions);
        Assert.Equal(["own"], _diary);
        dispatcher.ProcessQueue();
        Assert.Equal(["own", "other"], _diary);

        var pool = new SingleThreadDispatcher(1000);
        for (var i = 0; i < 1000; i++)
        {
            var n = i;
            pool.Invoke(() => _diary.Add(n.ToString()));
        }
        pool.Dispose();
        Assert.Equal(Enumerable.Range(0, 1000).Select(i => i.ToString()), _diary.Skip(2));
    }

    [Fact]
    public void BatchesBringJobsBackAndDropWhatIsTooMuch()
    {
        var heart = new ManualHeartBeat();
        var batches = new List<(string Jobs, Action<BatchRetryType> Answer)>();
        using var batcher = new Batcher<string>(heart, (jobs, answer) => batches.Add((string.Concat(jobs), answer)), new BatcherSettings(4, 1, 2, 1000, 1));
        batcher.OnJobDropped += (_, e) => _diary.Add(e.Job + e.Cause + e.CancelReason);
        foreach (var job in "abcde") batcher.Add(job.ToString());
        heart.Pump();
        heart.Pump(); // one batch in flight is all that is allowed
        Assert.Equal(["bc"], batches.Select(b => b.Jobs));
        batches[0].Answer(BatchRetryType.CountedRetry);
        batcher.OnBeforeBatch += (_, e) => (e.Jobs[0].IsCanceled, e.Jobs[0].CancelReason) = (true, "!");
        heart.Pump();
        batches[1].Answer(BatchRetryType.None);
        heart.Pump();
        batches[2].Answer(BatchRetryType.CountedRetry);
        Assert.Equal(["bc", "e", "c"], batches.Select(b => b.Jobs));
        Assert.Equal(["aQueueSizeExceeded", "dCanceled!", "bCanceled!", "cMaxRetriesReached"], _diary);
    }

    /// <summary>A thread that is busy for good.</summary>
    private sealed class Never : SynchronizationContext
    {
        public override void Post(SendOrPostCallback d, object? state)
        {
        }
    }

    /// <summary>Runs at once what it is given; its timers end when the test says so.</summary>
    private sealed class ManualTimers : ThreadDispatcherBase
    {
        private Timer? _timer;

        public List<double> Delays { get; } = [];

        public override void Invoke(Action action) => action();

        public override ITimer StartTimer(TimeSpan delay, Action action)
        {
            Delays.Add(delay.TotalSeconds);
            return _timer = new Timer(action);
        }

        public void End() => _timer?.End();

        private sealed class Timer(Action action) : ITimer
        {
            private bool _isCancelled;

            public void Cancel() => _isCancelled = true;
            public void RestartWithTime(TimeSpan delay) => _isCancelled = false;

            public void End()
            {
                if (!_isCancelled) action();
            }
        }
    }
}

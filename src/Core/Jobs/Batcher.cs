using Orvane.Core.Util;

namespace Orvane.Core.Tasks;

/// <summary>
/// Gathers jobs and hands them on in batches: when enough of them wait, or when the interval has passed. Whoever runs a
/// batch answers whether its jobs are done or must come back.
/// </summary>
public sealed class Batcher<T> : IDisposable
{
    private readonly object _gate = new();
    private readonly IHeartBeat _heartBeat;
    private readonly Action<IReadOnlyList<T>, Action<BatchRetryType>> _runJob;
    private readonly BatcherSettings _settings;
    private LinkedList<Job> _queue = new();
    private DateTime _lastCut = TimeUtil.CurrentDateTime;
    private int _inFlight;
    private bool _isPaused;
    private bool _isProcessing;
    private bool _isDisposed;

    public Batcher(IHeartBeat heartBeat, Action<IReadOnlyList<T>, Action<BatchRetryType>> runJob, BatcherSettings? settings = null)
    {
        _heartBeat = heartBeat;
        _runJob = runJob;
        _settings = settings ?? new BatcherSettings();
        heartBeat.HeartBeat += Beat;
    }

    public event EventHandler<JobDroppedEventArgs<T>>? OnJobDropped;

    /// <summary>Raised with the jobs of a batch before it runs; a listener may cancel some.</summary>
    public event EventHandler<JobBatchEventArgs<T>>? OnBeforeBatch;

    /// <summary>Appends the job; the oldest ones make room when the queue is full.</summary>
    public void Add(T job) => Add(new Job(job, 0));

    /// <summary>Sends what waits without regard to the interval, also while paused.</summary>
    public void SendBatchImmediately() => Process(isDue: true);

    public void Pause() => _isPaused = true;

    public void Resume() => _isPaused = false;

    /// <summary>Ends the sending; what still waits stays unsent.</summary>
    public void Dispose()
    {
        _heartBeat.HeartBeat -= Beat;
        _isDisposed = true;
    }

    private void Beat()
    {
        if (!_isPaused) Process(isDue: false);
    }

    private void Add(Job job)
    {
        if (_isDisposed) return;
        List<T>? dropped = null;
        lock (_gate)
        {
            while (_queue.Count > 0 && _queue.Count >= _settings.MaxQueuedJobs)
            {
                (dropped ??= []).Add(_queue.First!.Value.Value);
                _queue.RemoveFirst();
            }
            _queue.AddLast(job);
        }
        foreach (var old in dropped ?? []) Drop(old, JobDroppedCause.QueueSizeExceeded);
    }

    private void Process(bool isDue)
    {
        LinkedList<Job> waiting;
        lock (_gate)
        {
            if (_isDisposed || _isProcessing || _queue.Count == 0 || _inFlight >= _settings.MaxConcurrentBatches) return;
            if (!isDue && _queue.Count < _settings.MaxBatchSize && (TimeUtil.CurrentDateTime - _lastCut).Duration() < _settings.IntervalTimeSpan) return;
            _isProcessing = true;
            (waiting, _queue) = (_queue, new LinkedList<Job>());
        }
        try
        {
            while (waiting.Count > 0 && Volatile.Read(ref _inFlight) < _settings.MaxConcurrentBatches)
            {
                _lastCut = TimeUtil.CurrentDateTime;
                Run(Cut(waiting));
            }
        }
        finally
        {
            lock (_gate)
            {
                // What arrived meanwhile stands behind what is left.
                foreach (var job in _queue) waiting.AddLast(job);
                _queue = waiting;
                _isProcessing = false;
            }
        }
    }

    private List<Job> Cut(LinkedList<Job> waiting)
    {
        var batch = new List<Job>();
        while (waiting.Count > 0 && batch.Count < Math.Max(1, _settings.MaxBatchSize))
        {
            batch.Add(waiting.First!.Value);
            waiting.RemoveFirst();
        }
        return batch;
    }

    private void Run(List<Job> batch)
    {
        if (OnBeforeBatch != null)
        {
            var jobs = batch.ConvertAll(job => new CancelableJob<T>(job.Value));
            OnBeforeBatch.Tell(this, new JobBatchEventArgs<T>(jobs));
            batch = [.. batch.Where((_, i) => !jobs[i].IsCanceled)];
            foreach (var job in jobs.Where(job => job.IsCanceled)) Drop(job.Job, JobDroppedCause.Canceled, job.CancelReason);
        }
        if (batch.Count == 0) return;
        Interlocked.Increment(ref _inFlight);
        var hasAnswered = 0;
        try
        {
            _runJob(batch.ConvertAll(job => job.Value), Answer);
        }
        catch (Exception error)
        {
            // Without an answer the batch would count as in flight for ever, and its jobs be lost.
            Debug.LogException(error, "A batch of jobs failed");
            Answer(BatchRetryType.CountedRetry);
        }

        void Answer(BatchRetryType retry)
        {
            if (Interlocked.Exchange(ref hasAnswered, 1) == 0) End(batch, retry);
        }
    }

    private void End(List<Job> batch, BatchRetryType retry)
    {
        Interlocked.Decrement(ref _inFlight);
        if (retry == BatchRetryType.None) return;
        foreach (var job in batch)
        {
            if (retry == BatchRetryType.UncountedRetry) Add(job);
            else if (job.Retries < _settings.MaxRetries) Add(job with { Retries = job.Retries + 1 });
            else Drop(job.Value, JobDroppedCause.MaxRetriesReached);
        }
    }

    private void Drop(T job, JobDroppedCause cause, string? reason = null) => OnJobDropped.Tell(this, new JobDroppedEventArgs<T>(job, cause, reason));

    private readonly record struct Job(T Value, int Retries);
}

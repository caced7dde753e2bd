using System.Globalization;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>
/// Two queues, one for what is rare and weighs much. Whatever waits stands in a file, too, until the publisher has it; a group and a place in it name
/// each record for good, so what is sent twice after a crash counts once. Without a network, or without a player, both queues rest.
/// </summary>
public sealed partial class BatchedTrackService : BatchedTrackServiceBase
{
    private const int LOG_EVENTS_UNIQUE_BATCH_SIZE = 100;
    private const int LOG_EVENTS_HIGH_PRIORITY_UNIQUE_BATCH_SIZE = 50;

    private readonly TrackServiceBase _trackService = null!;
    private readonly ServiceClientBase _serviceClient = null!;
    private readonly NetStatusBase _netStatus = null!;
    private readonly IHeartBeat _heartBeat = null!;
    private readonly BatchedTrackSettings _batchedTrackSettings = null!;
    private readonly TrackAppLoadIdProviderBase _appLoadIdProvider = null!;
    private readonly TrackHooks _trackHooks = null!;
    private readonly Func<TrackCallBase, bool> _checkHighPriority = null!;
    private readonly FloodWindow _batchFloodWindow = new();
    private readonly FloodWindow _callSentFloodWindow = new();
    private readonly FloodWindow _callQueuedFloodWindow = new();
    private readonly Lane _normal = null!;
    private readonly Lane _high = null!;
    private bool _isPaused;
    private volatile bool _disposed;

    public BatchedTrackService(
        TrackServiceBase? trackService, ServiceClientBase? serviceClient, NetStatusBase? netStatus, IHeartBeat? heartBeat,
        BatchedTrackSettings? batchedTrackSettings,
        IBatchedJobStorage<TrackEventBase>? normalPriorityStorage, IBatchedJobStorage<TrackEventBase>? highPriorityStorage,
        Func<TrackCallBase, bool>? checkHighPriority,
        TrackAppLoadIdProviderBase? appLoadIdProvider, TrackHooks? trackHooks)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(trackService, "trackService");
        checks.NotNull(serviceClient, "serviceClient");
        checks.NotNull(netStatus, "netStatus");
        checks.NotNull(heartBeat, "heartBeat");
        checks.NotNull(batchedTrackSettings, "batchedTrackSettings");
        checks.NotNull(appLoadIdProvider, "appLoadIdProvider");
        checks.NotNull(trackHooks, "trackHooks");
        if (!checks.IsSuccessful)
        {
            _disposed = true;
            return;
        }

        (_trackService, _serviceClient, _netStatus, _heartBeat) = (trackService!, serviceClient!, netStatus!, heartBeat!);
        (_batchedTrackSettings, _appLoadIdProvider, _trackHooks) = (batchedTrackSettings!, appLoadIdProvider!, trackHooks!);
        _checkHighPriority = checkHighPriority ?? (static _ => false);
        heartBeat!.HeartBeat += RestOrGoOn; // before the queues hear it
        _normal = new Lane(this, false, LOG_EVENTS_UNIQUE_BATCH_SIZE, normalPriorityStorage, batchedTrackSettings!.NormalPrioritySettings);
        _high = new Lane(this, true, LOG_EVENTS_HIGH_PRIORITY_UNIQUE_BATCH_SIZE, highPriorityStorage, batchedTrackSettings.HighPrioritySettings);
        _normal.Init();
        _high.Init();
    }

    public override event EventHandler<CancelableTrackBatchEventArgs>? OnBeforeSend;
    public override event EventHandler<TrackCallDroppedEventArgs>? OnCallDropped;
    public override event EventHandler<TrackBatchEventArgs>? OnAfterSent;
    public override event EventHandler<TrackCallEventArgs>? OnTrackCallLoaded;
    public override event EventHandler<OnBatchFlushEventArgs>? OnBatchFlush;
    public override event EventHandler<TrackEventDroppedEventArgs>? OnTrackEventDropped;
    public override event EventHandler<TrackEventEventArgs>? OnTrackEventLoaded;

    private bool CanSend => _netStatus.IsOnline && _serviceClient.HasUserAuth;

    public override void SendImmediately()
    {
        if (_disposed || !CanSend) return;
        _high.Queue.SendBatchImmediately();
        _normal.Queue.SendBatchImmediately();
    }

    public override void PauseBatchers() => _isPaused = true;
    public override void ResumeBatchers() => _isPaused = false;

    protected override void Dispose(bool disposing)
    {
        if (_disposed) return;
        _disposed = true;
        if (!disposing) return;
        _heartBeat.HeartBeat -= RestOrGoOn;
        _normal.Dispose();
        _high.Dispose();
    }

    private static bool IsWorthSending(TrackEventBase item) =>
        item.IsValid
            && !string.IsNullOrEmpty(item.EventName)
            && (item.TrackCall is not { } call || (!string.IsNullOrEmpty(call.TrackType) && !call.TrackType.Contains('\0')));

    /// <summary>A queue at rest cuts no batches, so nothing is tried in vain, and nothing runs into the limits against floods.</summary>
    private void RestOrGoOn()
    {
        var rests = _isPaused || !CanSend;
        foreach (var lane in (ReadOnlySpan<Lane>)[_normal, _high])
        {
            if (rests || lane.Rests) lane.Queue.Pause();
            else lane.Queue.Resume();
        }
    }

    private Lane LaneOf(TrackEventBase item) => item.HighPriority || (item.TrackCall is { } call && _checkHighPriority(call)) ? _high : _normal;

    private void AddTrackCall(JsonTrackCall call) => AddTrackEvent(new TrackEvent(call), true);

    /// <param name="newCall">False for what an earlier run has left: it keeps its place and its run.</param>
    private void AddTrackEvent(TrackEventBase? trackEventBase, bool newCall)
    {
        if (!Preconditions.True(trackEventBase is TrackEvent, "trackEventBase is TrackEvent")) return;
        var item = (TrackEvent)trackEventBase!;
        var lane = LaneOf(item);
        if (newCall)
        {
            if (_appLoadIdProvider.CurrentAppLoadId(this) is { } id) PutOnce(item, "appLoadId", id.ToString(CultureInfo.InvariantCulture), newCall);
            lane.Place(item);
            if (item.TrackCall is { } call)
            {
                (call.BatchUuid, call.BatchIndex) = (item.BatchUuid, item.BatchIndex);
                _trackHooks.RaiseTrackCallsGenerated(call.TrackType!, 1);
            }
        }

        if (!_trackService.IsThisDraft4Strategy && _serviceClient.Session is { HasPlayerId: true } session)
            PutOnce(item, "playerId", session.PlayerId.ToString(), newCall);
        if (_callQueuedFloodWindow.CheckFloodControl(1, _batchedTrackSettings.MaxCallsQueuedBeforeFlood, _batchedTrackSettings.FloodTime) > 0)
        {
            Drop(item, lane.IsHighPriority, TrackCallDroppedCause.CallsQueuedMaxFloodControl, null);
            return;
        }

        if (!IsWorthSending(item)) return;
        lane.Storage?.Store(item); // first: what is sent already must not be written down afterwards
        lane.Queue.Add(item);
    }

    /// <summary>What comes back from a file has it already, and an event may bring its own; a call that was just made can't.</summary>
    private static void PutOnce(TrackEvent item, string key, string? value, bool newCall)
    {
        if ((newCall && item.TrackCall != null) || item.Data?.ToString().Contains($"\"{key}\":", StringComparison.Ordinal) == false) item.Data?.Put(key, value);
    }

    private void SendTrackBatch(IReadOnlyList<TrackEventBase> events, Action<BatchRetryType> answer, Lane lane)
    {
        if (!CanSend)
        {
            answer(BatchRetryType.UncountedRetry);
            RaiseOnBatchFlush(false, lane.IsHighPriority);
            return;
        }

        foreach (var item in events)
            if (item.TrackCall is { } call) call.Tag |= TrackCallTag.ProcessedThroughBatchedTrackService;
        var batch = lane.Storage?.BeginBatch();
        _trackService.LogEvents(events).Callback(ended =>
        {
            var isOver = ended.IsCompletedSuccessfully && (ended.Result.IsSuccessful || ended.Result.ErrorValue is not { IsRetryable: true });
            if (batch is { } id && lane.Storage is { IsDisposed: false } storage) storage.EndBatch(id, lane.TakeOver(isOver ? events : []));
            if (!isOver) lane.Rest();
            answer(isOver ? BatchRetryType.None : BatchRetryType.CountedRetry);
            if (isOver) OnAfterSent.Tell(this, new TrackBatchEventArgs(events, lane.IsHighPriority));
            if (!_disposed) RaiseOnBatchFlush(isOver, lane.IsHighPriority);
        });
    }

    private void RaiseOnBatchFlush(bool success, bool isHighPriority) =>
        OnBatchFlush.Tell(this, new OnBatchFlushEventArgs(success, isHighPriority));

    private void FilterBatch(JobBatchEventArgs<TrackEventBase> batch, bool isHighPriority)
    {
        var calls = new List<(CancelableJob<TrackCallBase> Call, CancelableJob<TrackEventBase> Job)>();
        if (OnBeforeSend != null)
        {
            foreach (var job in batch.Jobs)
                if (job.Job.TrackCall is { } call) calls.Add((new CancelableJob<TrackCallBase>(call), job));
            OnBeforeSend.Tell(this,
                new CancelableTrackBatchEventArgs(
                    [.. calls.Select(static pair => pair.Call)],
                    [.. batch.Jobs.Where(static job => job.Job.TrackCall == null)],
                    isHighPriority));
        }

        var settings = _batchedTrackSettings;
        if (_batchFloodWindow.CheckFloodControl(1, settings.MaxBatchesSentBeforeFlood, settings.FloodTime) > 0)
        {
            CancelLast(batch, batch.Jobs.Count, nameof(TrackCallDroppedCause.BatchesSentMaxFloodControl));
            return;
        }

        foreach (var (call, job) in calls)
            if (call.IsCanceled) (job.IsCanceled, job.CancelReason) = (true, call.CancelReason);
        var left = batch.Jobs.Count(static job => !job.IsCanceled);
        CancelLast(
            batch, _callSentFloodWindow.CheckFloodControl(left, settings.MaxCallsSentBeforeFlood, settings.FloodTime),
            nameof(TrackCallDroppedCause.CallsSentMaxFloodControl));
    }

    private static void CancelLast(JobBatchEventArgs<TrackEventBase> batch, int count, string reason)
    {
        foreach (var job in batch.Jobs.Reverse().Where(static job => !job.IsCanceled).Take(count)) (job.IsCanceled, job.CancelReason) = (true, reason);
    }

    private void OnJobDropped(JobDroppedEventArgs<TrackEventBase> dropped, Lane lane)
    {
        lane.Forget(dropped.Job);
        var (cause, reason) = dropped.Cause switch
        {
            JobDroppedCause.QueueSizeExceeded => (TrackCallDroppedCause.QueueSizeExceeded, null),
            JobDroppedCause.MaxRetriesReached => (TrackCallDroppedCause.MaxRetriesReached, null),
            _ when dropped.CancelReason is nameof(TrackCallDroppedCause.CallsSentMaxFloodControl) => (TrackCallDroppedCause.CallsSentMaxFloodControl, null),
            _ when dropped.CancelReason is nameof(TrackCallDroppedCause.BatchesSentMaxFloodControl) => (TrackCallDroppedCause.BatchesSentMaxFloodControl, null),
            _ => (TrackCallDroppedCause.Canceled, dropped.CancelReason),
        };
        Drop(dropped.Job, lane.IsHighPriority, cause, reason);
    }

    private void Drop(TrackEventBase item, bool isHighPriority, TrackCallDroppedCause cause, string? reason)
    {
        if (item.TrackCall is { } call && OnCallDropped != null) OnCallDropped.Tell(this, new TrackCallDroppedEventArgs(call, isHighPriority, cause, reason));
        else OnTrackEventDropped.Tell(this, new TrackEventDroppedEventArgs(item, isHighPriority, (TrackEventDroppedCause)cause, reason));
    }

    private void OnLoaded(TrackEventBase? item)
    {
        if (item is not { IsValid: true }) return;
        var lane = LaneOf(item);
        if (_disposed || lane.Storage is { IsDisposed: true })
        {
            var what = item.TrackCall != null && OnCallDropped != null ? "call" : "event";
            Drop(
                item, lane.IsHighPriority, TrackCallDroppedCause.ServiceDisposed,
                $"Loaded a track {what} from disk, but when dispatched, service was disposed.");
            return;
        }

        AddTrackEvent(item, false);
        if (item.TrackCall is { } call && OnTrackCallLoaded != null) OnTrackCallLoaded.Tell(this, new TrackCallEventArgs(call));
        else OnTrackEventLoaded.Tell(this, new TrackEventEventArgs(item));
    }

    /// <summary>A queue, its files, and the places that it gives.</summary>
    private sealed class Lane : IDisposable
    {
        private readonly BatchedTrackService _owner;
        private readonly int _groupSize;
        private readonly Lock _gate = new();
        private readonly TimeSpan _rest;
        private readonly int _most;
        private List<TrackEventBase> _forgotten = [];
        private DateTime _restsUntil;
        private string _group = "";
        private int _index;

        public Lane(BatchedTrackService owner, bool isHighPriority, int groupSize, IBatchedJobStorage<TrackEventBase>? storage, BatcherSettings settings)
        {
            (_owner, IsHighPriority, _groupSize, Storage) = (owner, isHighPriority, groupSize, storage);
            (_rest, _most) = (settings.IntervalTimeSpan, settings.MaxQueuedJobs);
            Queue = new Batcher<TrackEventBase>(owner._heartBeat, (events, answer) => owner.SendTrackBatch(events, answer, this), settings);
            Queue.OnBeforeBatch += (_, args) => owner.FilterBatch(args, isHighPriority);
            Queue.OnJobDropped += (_, args) => owner.OnJobDropped(args, this);
        }

        public bool IsHighPriority { get; }
        public Batcher<TrackEventBase> Queue { get; }
        public IBatchedJobStorage<TrackEventBase>? Storage { get; }

        public bool Rests => _restsUntil - TimeUtil.CurrentDateTime is var left && left > TimeSpan.Zero && left <= _rest; // a clock can be set back

        /// <summary>After a failure: a full queue would use up all its tries within a blink.</summary>
        public void Rest() => _restsUntil = TimeUtil.CurrentDateTime + _rest;

        public void Init()
        {
            if (Storage == null) return;
            Storage.OnJobLoaded += (_, args) => _owner.OnLoaded(args.Job);
            Storage.Init();
        }

        public void Place(TrackEvent item)
        {
            lock (_gate)
            {
                if (_group == "" || _index >= _groupSize) (_group, _index) = (Guid.NewGuid().ToString(), 0);
                item.BatchUuidAndIndex(_group, _index++);
            }
        }

        /// <summary>
        /// It left the queue unsent: its copy goes with the next batch that ends. Without a network none ends, and the files must not grow for ever.
        /// </summary>
        public void Forget(TrackEventBase item)
        {
            if (Storage == null) return;
            lock (_gate)
            {
                _forgotten.Add(item);
                if (_forgotten.Count < _most) return;
            }

            Storage.EndBatch(Storage.BeginBatch(), TakeOver([]));
        }

        /// <summary>These, and what has been forgotten meanwhile.</summary>
        public IReadOnlyList<TrackEventBase> TakeOver(IReadOnlyList<TrackEventBase> done)
        {
            lock (_gate)
            {
                if (_forgotten.Count == 0) return done;
                var all = _forgotten;
                _forgotten = [];
                all.AddRange(done);
                return all;
            }
        }

        public void Dispose()
        {
            Queue.Dispose();
            Storage?.Dispose();
        }
    }
}

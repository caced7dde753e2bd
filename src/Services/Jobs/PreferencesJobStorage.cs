/*
 * Keeps unsent jobs in the preferences, so that the next run can hand them out again. Init comes
 * first: it opens a fresh batch, tells OnJobLoaded of each job left over and then forgets the old
 * batches, so a handler that still wants a job has to call Store while it is told. From then on
 * Store fills the current batch, BeginBatch closes it and opens another, and EndBatch drops one.
 * _batches mirrors the values in the preferences, and Write puts a whole batch back after a
 * change.
 */
using System.Globalization;
using Orvane.Core.QLogger;

namespace Orvane.Qkit.Services.Common;

/// <summary>
/// The same among the preferences, for a place without files: a value for each batch, a line for each of its newest jobs. Everything happens where it is
/// called, on one thread.
/// </summary>
public class PreferencesJobStorage<TJob> : IBatchedJobStorage<TJob> where TJob : notnull
{
    private readonly PreferencesBase _prefs = null!;
    private readonly BatcherSettings _batcherSettings = null!;
    private readonly IJobSerializer<TJob> _serializer = null!;
    private readonly Dictionary<int, List<(TJob Job, string Line)>> _batches = []; // each has its value, or will
    private int _currentBatchId;
    private bool _initialized;

    public PreferencesJobStorage(PreferencesBase prefs, BatcherSettings batcherSettings, string prefsPrefix, IJobSerializer<TJob> serializer)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(prefs, "prefs");
        checks.NotNull(batcherSettings, "batcherSettings");
        checks.NotNull(prefsPrefix, "prefsPrefix");
        checks.NotNull(serializer, "serializer");
        // A missing argument makes the object start as disposed, so that Init, Store and Dispose
        // turn back before they touch a null field.
        IsDisposed = !checks.IsSuccessful;
        (_prefs, _batcherSettings, PrefsPrefix, _serializer) = (prefs, batcherSettings, prefsPrefix, serializer);
    }

    public event EventHandler<JobEventArgs<TJob>>? OnJobLoaded;

    /// <summary>Never raised: who has no room for his preferences hears it from them.</summary>
    public event EventHandler<InsufficientJobStorageEventArgs<TJob>>? OnInsufficientJobStorage
    {
        add { }
        remove { }
    }

    public bool IsDisposed { get; private set; }
    public string PrefsPrefix { get; } = "";

    /// <summary>Of a batch that has more, the oldest ones go.</summary>
    public int MaxCallsPerBatch { get; set; } = 100;

    /// <summary>False: somebody else saves the preferences, and what he didn't save is lost with the program.</summary>
    public bool SavePreferences { get; set; } = true;

    private string PrefsMaxBatchIdKey => PrefsPrefix + "MaxBatchId";

    public string GetBatchKey(int batchId) => string.Create(CultureInfo.InvariantCulture, $"{PrefsPrefix}{batchId}");

    /// <summary>Under it stands how many jobs the batch has been given, also those that had to go.</summary>
    public string GetBatchCountKey(int batchId) => GetBatchKey(batchId) + "-cnt";

    public void Init()
    {
        if (!Preconditions.True(!_initialized && !IsDisposed, "!initialized && !disposed") || !Preconditions.NotNull(OnJobLoaded, "OnJobLoaded")) return;
        _initialized = true;
        var left = Enumerable.Range(0, _prefs.GetInt(PrefsMaxBatchIdKey, _batcherSettings.MaxConcurrentBatches) + 1)
            .Where(id => _prefs.HasKey(GetBatchKey(id)))
            .ToArray();
        // The old ids count as taken before the new batch opens. With 0 and 1 left over the new
        // one is 2, so what the handlers store there isn't deleted by Forget below.
        foreach (var id in left) _batches[id] = [];
        Open(FindFreeId(0));
        foreach (var id in left)
        {
            foreach (var line in _prefs.GetString(GetBatchKey(id)).Split('\n', StringSplitOptions.RemoveEmptyEntries)) Guard(() => Load(line));
            Forget(id); // its jobs are stored anew by now, if anybody wants them
        }

        Save();
    }

    public void Store(TJob job)
    {
        if (!Preconditions.False(EqualityComparer<TJob>.Default.Equals(job, default), "!job.Equals(default(TJob))") || !IsReady("Store")) return;
        Guard(() =>
        {
            var line = _serializer.Serialize(job);
            // A '\n' parts the jobs of a batch, so a line with a break in it would come back as
            // two; it isn't stored.
            if (line.AsSpan().ContainsAny('\n', '\r') || !FileJobStorage<TJob>.ValidateSerializedJobTextLine(line, out _)) return;
            Add(job, line);
            Save();
        });
    }

    public int BeginBatch()
    {
        if (!IsReady("BeginBatch")) return 0;
        var closed = _currentBatchId;
        Open(FindFreeId(closed + 1));
        return closed;
    }

    public void EndBatch(int batchId, IEnumerable<TJob>? done = null)
    {
        if (!IsReady("EndBatch")) return;
        if (done != null)
        {
            // Matched by reference: the caller has to pass the very objects it stored, since equal
            // copies don't count.
            HashSet<object> ended = new(done.Cast<object>(), ReferenceEqualityComparer.Instance);
            foreach (var (id, jobs) in _batches)
                if (jobs.RemoveAll(job => ended.Contains(job.Job)) > 0) Write(id); // some were stored after the batch had ended
            if (batchId != _currentBatchId)
                foreach (var (job, line) in _batches.GetValueOrDefault(batchId) ?? []) Add(job, line);
        }

        Forget(batchId);
        Guard(Save);
    }

    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        Guard(Save);
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Logs an exception and goes on, so that one unreadable line doesn't keep Init from the rest,
    /// and a failing serializer doesn't reach the caller of Store.
    /// </summary>
    private static void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            LoggerFactory.Instance.ForType<PreferencesJobStorage<TJob>>().Log(LogLevel.Info, "A job among the preferences", error);
        }
    }

    private bool IsReady(string operation) => Preconditions.True(_initialized && !IsDisposed, operation + ": initialized && !disposed");

    /// <summary>
    /// Starts over at 0 once past MaxConcurrentBatches, then takes the first id not held, which may
    /// lie above it. With a maximum of 2 and batches 0 to 2 held, closing 2 asks for 3, goes back
    /// to 0 and ends at 3.
    /// </summary>
    private int FindFreeId(int id)
    {
        if (id > _batcherSettings.MaxConcurrentBatches) id = 0;
        while (_batches.ContainsKey(id)) id++;
        return id;
    }

    private void Open(int id)
    {
        _currentBatchId = id;
        _batches[id] = [];
        _prefs.DeleteKey(GetBatchCountKey(id));
        // Init looks only at ids up to this maximum, so a higher one has to be noted or its jobs
        // wouldn't be found. It isn't lowered again.
        if (_prefs.GetInt(PrefsMaxBatchIdKey, _batcherSettings.MaxConcurrentBatches) < id) _prefs.SetInt(PrefsMaxBatchIdKey, id);
    }

    private void Load(string line)
    {
        // The last comma parts the two, as the data may hold commas itself: "a,b,c" gives "a,b"
        // and "c". Without a comma the range throws, and Guard skips the line.
        var comma = line.LastIndexOf(',');
        OnJobLoaded.Tell(this, new JobEventArgs<TJob>(_serializer.Deserialize(line[..comma], line[(comma + 1)..])));
    }

    private void Add(TJob job, string line)
    {
        var jobs = _batches[_currentBatchId];
        jobs.Add((job, line));
        // At the default limit the 101st job pushes out the first; the count then says 101 while
        // the value has 100 lines.
        if (jobs.Count > MaxCallsPerBatch) jobs.RemoveRange(0, jobs.Count - MaxCallsPerBatch);
        _prefs.SetInt(GetBatchCountKey(_currentBatchId), _prefs.GetInt(GetBatchCountKey(_currentBatchId)) + 1);
        Write(_currentBatchId);
    }

    private void Write(int id) => _prefs.SetString(GetBatchKey(id), string.Join('\n', _batches[id].Select(static job => job.Line)));

    private void Forget(int id)
    {
        // The current batch keeps an empty list, since Add looks it up without a check.
        if (id == _currentBatchId) _batches[id] = [];
        else _batches.Remove(id);
        _prefs.DeleteKey(GetBatchKey(id));
        _prefs.DeleteKey(GetBatchCountKey(id));
    }

    private void Save()
    {
        if (SavePreferences) _prefs.Save();
    }
}

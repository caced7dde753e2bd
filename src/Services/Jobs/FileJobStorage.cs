using System.Globalization;
using System.Text;
using Orvane.Core.QLogger;

namespace Orvane.Qkit.Services.Common;

/// <summary>
/// A file for each batch, a line for each job, written by a thread of its own. A job's line is there until the job is done: what an earlier run
/// left is deleted only when it has been stored anew, and a file that is still needed is never written over.
/// </summary>
public class FileJobStorage<TJob> : IBatchedJobStorage<TJob> where TJob : notnull
{
    private const int MostLineLength = 65536;
    private const int CharactersLookedAt = 32;

    private static Dictionary<string, FileJobStorage<TJob>> _instances = [];
    private static object _lockObj = new();

    private readonly ThreadDispatcherBase _mainThreadDispatcher = null!;
    private readonly SingleThreadDispatcher _fileIODispatcher = null!;
    private readonly BatcherSettings _batcherSettings = null!;
    private readonly IJobSerializer<TJob> _serializer = null!;
    private readonly IFileSystem _fileSystem = null!;
    private readonly string _path = "";
    private readonly string _fileName = "";
    private readonly Lock _gate = new();
    private readonly Dictionary<int, List<TJob>> _batches = []; // each has its file, or will
    private IFileStreamWrapper? _currentFileStream;
    private StreamWriter? _currentStreamWriter;
    private bool _disableCallsForBatch;
    private int _openBatch;
    private int _queued;
    private int _currentBatchId;
    private bool _initialized;
    private volatile bool _disposed;

    public FileJobStorage(
        ThreadDispatcherBase mainThreadDispatcher, string jobPath, string path, string fileName, BatcherSettings batcherSettings,
        IJobSerializer<TJob> serializer, IFileSystem? fileSystem = null)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(mainThreadDispatcher, "mainThreadDispatcher");
        checks.NotNullOrEmpty(path, "!string.IsNullOrEmpty(path)");
        checks.NotNullOrEmpty(fileName, "!string.IsNullOrEmpty(fileName)");
        checks.NotNull(batcherSettings, "batcherSettings");
        checks.NotNull(serializer, "serializer");
        if (!checks.IsSuccessful)
        {
            _disposed = true;
            return;
        }

        _mainThreadDispatcher = mainThreadDispatcher;
        _batcherSettings = batcherSettings;
        _serializer = serializer;
        _fileName = fileName;
        _fileSystem = fileSystem ?? new FileSystem();
        _path = Path.Combine(path, jobPath);
        _fileIODispatcher = new SingleThreadDispatcher(int.MaxValue); // to leave out a change of files would lose more than one job
        lock (_lockObj)
        {
            if (_instances.GetValueOrDefault(_path) is { } former) former.Dispose();
            _instances[_path] = this;
        }
    }

    public event EventHandler<JobEventArgs<TJob>>? OnJobLoaded;
    public event EventHandler<InsufficientJobStorageEventArgs<TJob>>? OnInsufficientJobStorage;

    public bool IsDisposed => _disposed;

    /// <summary>Handed over, but not written yet.</summary>
    public int QueuedCount => _queued;

    private bool IsReady => Preconditions.True(_initialized && !_disposed, "initialized && !disposed");

    /// <summary>Whether the line can be read back as a job; otherwise why not.</summary>
    public static bool ValidateSerializedJobTextLine(string? serializedString, out string? error)
    {
        var wrong = serializedString == null
            ? -1
            : serializedString.AsSpan(0, Math.Min(CharactersLookedAt, serializedString.Length)).LastIndexOfAnyInRange('\0', '\x1f');
        while (wrong >= 0 && char.IsWhiteSpace(serializedString![wrong])) wrong = serializedString.AsSpan(0, wrong).LastIndexOfAnyInRange('\0', '\x1f');
        error = string.IsNullOrEmpty(serializedString) ? "Serialized string is null or empty"
            : serializedString.Length < 3 ? "Serialized string is too short"
            : wrong >= 0 ? string.Create(
                CultureInfo.InvariantCulture, $"Serialized string contains wrong char with code {(int)serializedString[wrong]} at position {wrong}")
            : !serializedString.Contains(',') ? "Serialized string does not contain 'comma' as separator"
            : serializedString.EndsWith(',') ? "Serialized string ends with 'comma'"
            : null;
        return error == null;
    }

    public void Init()
    {
        if (!Preconditions.True(!_initialized && !_disposed, "!initialized && !disposed")) return;
        _initialized = true;
        var left = FindBatches();
        lock (_gate)
        {
            foreach (var id in left) _batches[id] = [];
            _currentBatchId = FindFreeId(0);
            _batches[_currentBatchId] = [];
        }

        var first = _currentBatchId;
        _fileIODispatcher.Invoke(() =>
        {
            OpenStream(first);
            LoadJobs(left);
        });
    }

    public void Store(TJob job)
    {
        if (!Preconditions.False(EqualityComparer<TJob>.Default.Equals(job, default), "!job.Equals(default(TJob))") || !IsReady) return;
        Interlocked.Increment(ref _queued);
        _fileIODispatcher.Invoke(() => WriteCall(job));
    }

    public int BeginBatch()
    {
        if (!IsReady) return 0;
        lock (_gate)
        {
            var closed = _currentBatchId;
            _currentBatchId = FindFreeId(closed + 1);
            var next = _currentBatchId;
            _batches[next] = [];
            _fileIODispatcher.Invoke(() => OpenStream(next));
            return closed;
        }
    }

    public void EndBatch(int batchId, IEnumerable<TJob>? done = null)
    {
        if (!IsReady) return;
        HashSet<object>? ended = done == null ? null : new(done.Cast<object>(), ReferenceEqualityComparer.Instance); // two jobs may well say the same
        _fileIODispatcher.Invoke(() =>
        {
            if (ended != null)
            {
                lock (_gate)
                    foreach (var jobs in _batches.Values) jobs.RemoveAll(job => ended.Contains(job)); // some were stored after the batch had ended
                foreach (var job in JobsOf(batchId)) Write(job);
            }

            DeleteBatch(batchId);
        });
    }

    /// <summary>Writes out first what it was handed.</summary>
    public void Dispose()
    {
        if (_disposed) return;
        _fileIODispatcher.Dispose();
        _disposed = true;
        CloseStream();
        if (_initialized && JobsOf(_currentBatchId).Length == 0) DeleteBatch(_currentBatchId);
        lock (_lockObj)
            if (_instances.GetValueOrDefault(_path) == this) _instances.Remove(_path);
    }

    private string FileOf(int batchId) => Path.Combine(_path, string.Create(CultureInfo.InvariantCulture, $"{_fileName}{batchId}.txt"));

    private TJob[] JobsOf(int batchId)
    {
        lock (_gate) return [.. _batches.GetValueOrDefault(batchId) ?? []];
    }

    private int FindFreeId(int id)
    {
        if (id > _batcherSettings.MaxConcurrentBatches) id = 0;
        while (_batches.ContainsKey(id)) id++;
        return id;
    }

    private List<int> FindBatches()
    {
        var found = new List<int>();
        Guard("The jobs of earlier runs can't be listed", () =>
        {
            if (!_fileSystem.Directory.Exists(_path)) return;
            foreach (var file in _fileSystem.Directory.GetFiles(_path))
            {
                var name = Path.GetFileNameWithoutExtension(file);
                if (name.StartsWith(_fileName, StringComparison.Ordinal)
                    && int.TryParse(name.AsSpan(_fileName.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var id))
                    found.Add(id);
            }
        });
        return found;
    }

    private void LoadJobs(List<int> left)
    {
        var read = left.FindAll(id => Guard($"The jobs in {FileOf(id)} can't be read", () => LoadBatch(id)));
        // Behind the jobs, and so behind what their owner stores again when he hears of them.
        _mainThreadDispatcher.Invoke(() => _fileIODispatcher.Invoke(() =>
        {
            if (!_disableCallsForBatch) read.ForEach(DeleteBatch); // on a full disk they are the only copy
        }));
    }

    private void LoadBatch(int id)
    {
        var lines = new Queue<string>();
        using (var file = _fileSystem.FileStream(FileOf(id), FileMode.Open, FileAccess.Read, FileShare.None))
        using (var reader = new StreamReader(file.Stream))
        {
            while (reader.ReadLine() is { } line)
            {
                if (lines.Count == _batcherSettings.MaxQueuedJobs) lines.Dequeue();
                lines.Enqueue(line);
            }
        }

        foreach (var line in lines)
        {
            if (line.Length > MostLineLength || !ValidateSerializedJobTextLine(line, out _)) return;
            var comma = line.LastIndexOf(',');
            Guard("A job can't be read", () =>
            {
                var job = _serializer.Deserialize(line[..comma], line[(comma + 1)..]);
                _mainThreadDispatcher.Invoke(() => OnJobLoaded.Tell(this, new JobEventArgs<TJob>(job)));
            });
        }
    }

    private void WriteCall(TJob job)
    {
        Write(job);
        Interlocked.Decrement(ref _queued);
    }

    private void Write(TJob job)
    {
        lock (_gate) _batches[_openBatch].Add(job); // also what can't be written now: the next batch tries it again
        if (_disableCallsForBatch || _currentStreamWriter == null) return;
        try
        {
            var line = _serializer.Serialize(job);
            if (line.Length > MostLineLength || line.AsSpan().ContainsAny('\n', '\r') || !ValidateSerializedJobTextLine(line, out _)) return;
            _currentStreamWriter.WriteLine(line);
        }
        catch (Exception error)
        {
            OnOutputException(error, "A job can't be written down; the rest of its batch isn't either.", job);
        }
    }

    private void OpenStream(int batchId)
    {
        CloseStream();
        _openBatch = batchId;
        try
        {
            _fileSystem.Directory.CreateDirectory(_path);
            // Whoever copies the folder may look.
            _currentFileStream = _fileSystem.FileStream(FileOf(batchId), FileMode.Create, FileAccess.Write, FileShare.Read);
            _currentStreamWriter = new StreamWriter(_currentFileStream.Stream, new UTF8Encoding(false)) { AutoFlush = true };
            _disableCallsForBatch = false;
        }
        catch (Exception error)
        {
            OnOutputException(error, $"A new batch of jobs can't be opened: {batchId}", default);
        }
    }

    /// <summary>A batch that is closed lies on the disk itself: it outlives also a machine that goes off.</summary>
    private void CloseStream()
    {
        Guard("A batch of jobs may not have reached the disk", () => _currentFileStream?.Flush(true));
        try
        {
            _currentStreamWriter?.Dispose();
            _currentFileStream?.Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // what was written line by line is there
        }

        (_currentStreamWriter, _currentFileStream) = (null, null);
    }

    private void DeleteBatch(int batchId)
    {
        Guard($"The jobs in {FileOf(batchId)} can't be deleted", () =>
        {
            if (!_fileSystem.File.Exists(FileOf(batchId))) return;
            _fileSystem.File.SetAttributes(FileOf(batchId), FileAttributes.Normal);
            _fileSystem.File.Delete(FileOf(batchId));
        });
        lock (_gate) _batches.Remove(batchId);
    }

    private void OnOutputException(Exception error, string errorText, TJob? job)
    {
        _disableCallsForBatch = true;
        if (!IsDiskFull(error))
        {
            Log(errorText, error);
            return;
        }

        _mainThreadDispatcher.Invoke(() => OnInsufficientJobStorage.Tell(this, new InsufficientJobStorageEventArgs<TJob>(job)));
        CloseStream();
        Guard(errorText, () => _fileSystem.File.Delete(FileOf(_openBatch)));
    }

    /// <summary>Windows has two codes for it, other systems one.</summary>
    private static bool IsDiskFull(Exception error) => error is IOException && (error.HResult & 0xffff) is 0x27 or 0x70 or 28;

    /// <summary>Whether it went well.</summary>
    private static bool Guard(string text, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error)
        {
            Log(text, error);
            return false;
        }
    }

    private static void Log(string text, Exception error) => LoggerFactory.Instance.ForType<FileJobStorage<TJob>>().Log(LogLevel.Info, text, error);
}

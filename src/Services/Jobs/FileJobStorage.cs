using System.Globalization;
using System.Text;
using Orvane.Core.QLogger;

namespace Orvane.Qkit.Services.Common;

/// <summary>
/// A file for each batch, a line for each job, written by a thread of its own. A job's line is there until the job is done: what an earlier run
/// left is deleted only when it has been stored anew, and a file that is still needed is never written over.
/// </summary>
public sealed class FileJobStorage<TJob> : IBatchedJobStorage<TJob> where TJob : notnull
{
    private const int MostLineLength = 65536;
    private const int CharactersLookedAt = 32;

    private static Dictionary<string, FileJobStorage<TJob>> instances = [];
    private static object lockObj = new();

    private readonly ThreadDispatcherBase mainThreadDispatcher = null!;
    private readonly SingleThreadDispatcher fileIODispatcher = null!;
    private readonly BatcherSettings batcherSettings = null!;
    private readonly IJobSerializer<TJob> serializer = null!;
    private readonly IFileSystem fileSystem = null!;
    private readonly string path = "";
    private readonly string fileName = "";
    private readonly Lock _gate = new();
    private readonly Dictionary<int, List<TJob>> _batches = []; // each has its file, or will
    private IFileStreamWrapper? currentFileStream;
    private StreamWriter? currentStreamWriter;
    private bool disableCallsForBatch;
    private int _openBatch;
    private int queued;
    private int currentBatchId;
    private bool initialized;
    private volatile bool disposed;

    public FileJobStorage(
        ThreadDispatcherBase mainThreadDispatcher, string jobPath, string path, string fileName, BatcherSettings batcherSettings, IJobSerializer<TJob> serializer, IFileSystem? fileSystem = null)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(mainThreadDispatcher, "mainThreadDispatcher");
        checks.NotNullOrEmpty(path, "!string.IsNullOrEmpty(path)");
        checks.NotNullOrEmpty(fileName, "!string.IsNullOrEmpty(fileName)");
        checks.NotNull(batcherSettings, "batcherSettings");
        checks.NotNull(serializer, "serializer");
        if (!checks.IsSuccessful)
        {
            disposed = true;
            return;
        }

        this.mainThreadDispatcher = mainThreadDispatcher;
        this.batcherSettings = batcherSettings;
        this.serializer = serializer;
        this.fileName = fileName;
        this.fileSystem = fileSystem ?? new FileSystem();
        this.path = Path.Combine(path, jobPath);
        fileIODispatcher = new SingleThreadDispatcher(int.MaxValue); // to leave out a change of files would lose more than one job
        lock (lockObj)
        {
            if (instances.GetValueOrDefault(this.path) is { } former) former.Dispose();
            instances[this.path] = this;
        }
    }

    public event EventHandler<JobEventArgs<TJob>>? OnJobLoaded;
    public event EventHandler<InsufficientJobStorageEventArgs<TJob>>? OnInsufficientJobStorage;

    public bool IsDisposed => disposed;

    /// <summary>Handed over, but not written yet.</summary>
    public int QueuedCount => queued;

    private bool IsReady => Preconditions.True(initialized && !disposed, "initialized && !disposed");

    /// <summary>Whether the line can be read back as a job; otherwise why not.</summary>
    public static bool ValidateSerializedJobTextLine(string? serializedString, out string? error)
    {
        var wrong = serializedString == null ? -1 : serializedString.AsSpan(0, Math.Min(CharactersLookedAt, serializedString.Length)).LastIndexOfAnyInRange('\0', '\x1f');
        while (wrong >= 0 && char.IsWhiteSpace(serializedString![wrong])) wrong = serializedString.AsSpan(0, wrong).LastIndexOfAnyInRange('\0', '\x1f');
        error = string.IsNullOrEmpty(serializedString) ? "Serialized string is null or empty"
            : serializedString.Length < 3 ? "Serialized string is too short"
            : wrong >= 0 ? string.Create(CultureInfo.InvariantCulture, $"Serialized string contains wrong char with code {(int)serializedString[wrong]} at position {wrong}")
            : !serializedString.Contains(',') ? "Serialized string does not contain 'comma' as separator"
            : serializedString.EndsWith(',') ? "Serialized string ends with 'comma'"
            : null;
        return error == null;
    }

    public void Init()
    {
        if (!Preconditions.True(!initialized && !disposed, "!initialized && !disposed")) return;
        initialized = true;
        var left = FindBatches();
        lock (_gate)
        {
            foreach (var id in left) _batches[id] = [];
            currentBatchId = FindFreeId(0);
            _batches[currentBatchId] = [];
        }

        var first = currentBatchId;
        fileIODispatcher.Invoke(() =>
        {
            OpenStream(first);
            LoadJobs(left);
        });
    }

    public void Store(TJob job)
    {
        if (!Preconditions.False(EqualityComparer<TJob>.Default.Equals(job, default), "!job.Equals(default(TJob))") || !IsReady) return;
        Interlocked.Increment(ref queued);
        fileIODispatcher.Invoke(() => WriteCall(job));
    }

    public int BeginBatch()
    {
        if (!IsReady) return 0;
        lock (_gate)
        {
            var closed = currentBatchId;
            currentBatchId = FindFreeId(closed + 1);
            var next = currentBatchId;
            _batches[next] = [];
            fileIODispatcher.Invoke(() => OpenStream(next));
            return closed;
        }
    }

    public void EndBatch(int batchId, IEnumerable<TJob>? done = null)
    {
        if (!IsReady) return;
        HashSet<object>? ended = done == null ? null : new(done.Cast<object>(), ReferenceEqualityComparer.Instance); // two jobs may well say the same
        fileIODispatcher.Invoke(() =>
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
        if (disposed) return;
        fileIODispatcher.Dispose();
        disposed = true;
        CloseStream();
        if (initialized && JobsOf(currentBatchId).Length == 0) DeleteBatch(currentBatchId);
        lock (lockObj)
            if (instances.GetValueOrDefault(path) == this) instances.Remove(path);
    }

    private string FileOf(int batchId) => Path.Combine(path, string.Create(CultureInfo.InvariantCulture, $"{fileName}{batchId}.txt"));

    private TJob[] JobsOf(int batchId)
    {
        lock (_gate) return [.. _batches.GetValueOrDefault(batchId) ?? []];
    }

    private int FindFreeId(int id)
    {
        if (id > batcherSettings.MaxConcurrentBatches) id = 0;
        while (_batches.ContainsKey(id)) id++;
        return id;
    }

    private List<int> FindBatches()
    {
        var found = new List<int>();
        Guard("The jobs of earlier runs can't be listed", () =>
        {
            if (!fileSystem.Directory.Exists(path)) return;
            foreach (var file in fileSystem.Directory.GetFiles(path))
            {
                var name = Path.GetFileNameWithoutExtension(file);
                if (name.StartsWith(fileName, StringComparison.Ordinal) && int.TryParse(name.AsSpan(fileName.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var id)) found.Add(id);
            }
        });
        return found;
    }

    private void LoadJobs(List<int> left)
    {
        var read = left.FindAll(id => Guard($"The jobs in {FileOf(id)} can't be read", () => LoadBatch(id)));
        // Behind the jobs, and so behind what their owner stores again when he hears of them.
        mainThreadDispatcher.Invoke(() => fileIODispatcher.Invoke(() =>
        {
            if (!disableCallsForBatch) read.ForEach(DeleteBatch); // on a full disk they are the only copy
        }));
    }

    private void LoadBatch(int id)
    {
        var lines = new Queue<string>();
        using (var file = fileSystem.FileStream(FileOf(id), FileMode.Open, FileAccess.Read, FileShare.None))
        using (var reader = new StreamReader(file.Stream))
        {
            while (reader.ReadLine() is { } line)
            {
                if (lines.Count == batcherSettings.MaxQueuedJobs) lines.Dequeue();
                lines.Enqueue(line);
            }
        }

        foreach (var line in lines)
        {
            if (line.Length > MostLineLength || !ValidateSerializedJobTextLine(line, out _)) return;
            var comma = line.LastIndexOf(',');
            Guard("A job can't be read", () =>
            {
                var job = serializer.Deserialize(line[..comma], line[(comma + 1)..]);
                mainThreadDispatcher.Invoke(() => OnJobLoaded?.Invoke(this, new JobEventArgs<TJob>(job)));
            });
        }
    }

    private void WriteCall(TJob job)
    {
        Write(job);
        Interlocked.Decrement(ref queued);
    }

    private void Write(TJob job)
    {
        lock (_gate) _batches[_openBatch].Add(job); // also what can't be written now: the next batch tries it again
        if (disableCallsForBatch || currentStreamWriter == null) return;
        try
        {
            var line = serializer.Serialize(job);
            if (line.Length > MostLineLength || line.AsSpan().ContainsAny('\n', '\r') || !ValidateSerializedJobTextLine(line, out _)) return;
            currentStreamWriter.WriteLine(line);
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
            fileSystem.Directory.CreateDirectory(path);
            currentFileStream = fileSystem.FileStream(FileOf(batchId), FileMode.Create, FileAccess.Write, FileShare.Read); // whoever copies the folder may look
            currentStreamWriter = new StreamWriter(currentFileStream.Stream, new UTF8Encoding(false)) { AutoFlush = true };
            disableCallsForBatch = false;
        }
        catch (Exception error)
        {
            OnOutputException(error, $"A new batch of jobs can't be opened: {batchId}", default);
        }
    }

    private void CloseStream()
    {
        try
        {
            currentStreamWriter?.Dispose();
            currentFileStream?.Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // what was written line by line is there
        }

        (currentStreamWriter, currentFileStream) = (null, null);
    }

    private void DeleteBatch(int batchId)
    {
        Guard($"The jobs in {FileOf(batchId)} can't be deleted", () =>
        {
            if (!fileSystem.File.Exists(FileOf(batchId))) return;
            fileSystem.File.SetAttributes(FileOf(batchId), FileAttributes.Normal);
            fileSystem.File.Delete(FileOf(batchId));
        });
        lock (_gate) _batches.Remove(batchId);
    }

    private void OnOutputException(Exception error, string errorText, TJob? job)
    {
        disableCallsForBatch = true;
        if (!IsDiskFull(error))
        {
            Log(errorText, error);
            return;
        }

        mainThreadDispatcher.Invoke(() => OnInsufficientJobStorage?.Invoke(this, new InsufficientJobStorageEventArgs<TJob>(job)));
        CloseStream();
        Guard(errorText, () => fileSystem.File.Delete(FileOf(_openBatch)));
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

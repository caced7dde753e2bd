using Orvane.Core.Tasks;

namespace Orvane.Glenmark.DLC;

/// <summary>Files that must be there together. It is filled first, and then fetched.</summary>
public class Batch : Disposable
{
    private volatile BatchState _state;
    private bool disposedValue;

    public Batch(DlcFrameworkConfig config, string name)
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(name);
        (Config, Name) = (config, name);
    }

    /// <summary>Whoever decides what is fetched first hears of it.</summary>
    public event EventHandler? PriorityChanged;

    /// <summary>Only its texts are taken; empty takes those of all.</summary>
    public static string Locale { get; set; } = "";

    public DlcFrameworkConfig Config { get; }
    public string Name { get; }
    public Dictionary<ManifestFile, BatchEntry> FileRefToEntryMap { get; } = [];
    public IReadOnlyList<BatchEntry> Entries => EntryList;

    /// <summary>The larger, the earlier.</summary>
    public int Priority { get; set; }

    public BatchState State
    {
        get => _state;
        set => _state = value;
    }

    /// <summary>Some of its files aren't there. Known once it is complete.</summary>
    public bool EncounteredErrors { get; private set; }

    /// <summary>Files that are added from now on may come from the content network.</summary>
    public bool EnableCDN { get; set; } = true;

    private List<BatchEntry> EntryList { get; } = [];

    public static bool CanSkipLocFile(string? filePath) =>
        !string.IsNullOrEmpty(filePath)
            && filePath.EndsWith(".bytes", StringComparison.Ordinal)
            && Locale != ""
            && !filePath.Contains(Locale, StringComparison.Ordinal);

    public static bool CanSkipLocFile(ManifestFile manifestFile) => CanSkipLocFile(manifestFile.Path);

    /// <param name="results">Receives the entry if it is new.</param>
    /// <returns>The file's entry; null for texts of another language.</returns>
    public virtual BatchEntry? AddFile(ManifestGroup group, ManifestFile file, List<BatchEntry>? results = null)
    {
        if (State != BatchState.NotStarted)
        {
            const string message = "New entries cannot be added to a batch after it has started being fetched.";
            Config.Logger.Error(message);
            throw new InvalidOperationException(message);
        }

        if (FileRefToEntryMap.TryGetValue(file, out var entry)) return entry;
        if (CanSkipLocFile(file)) return null;
        entry = new BatchEntry(
            Config, group, file,
            file.MakeUncompressedFileRef(Config.PersistentDataFileSystem),
            file.MakeCompressedFileRef(Config.PersistentDataFileSystem),
            file.MakeCompressedOrUncompressedFileRef(Config.StreamingAssetsFileSystem),
            EnableCDN ? file.MakeCompressedOrUncompressedFileRef(Config.CdnFileSystem) : null);
        FileRefToEntryMap[file] = entry;
        EntryList.Add(entry);
        results?.Add(entry);
        return entry;
    }

    public virtual void AddGroup(ManifestGroup group, List<BatchEntry>? results = null)
    {
        foreach (var file in group.Files ?? []) AddFile(group, file, results);
    }

    /// <param name="results">Receives the new entries of the group itself.</param>
    /// <param name="dependencyResults">Receives those of the groups that it needs.</param>
    public virtual void AddGroupAndDependencies(ManifestGroup group, List<BatchEntry>? results = null, List<BatchEntry>? dependencyResults = null)
    {
        ArgumentNullException.ThrowIfNull(group);
        AddGroup(group, results);
        AddDependencies(group, dependencyResults);
    }

    public virtual BatchEntry? AddFileAndDependencies(ManifestGroup group, ManifestFile file, List<BatchEntry>? dependencyResults = null)
    {
        ArgumentNullException.ThrowIfNull(group);
        ArgumentNullException.ThrowIfNull(file);
        var entry = AddFile(group, file);
        AddDependencies(group, dependencyResults);
        return entry;
    }

    public virtual TransferProgress GetProgress()
    {
        var progress = new TransferProgress();
        foreach (var entry in EntryList) progress += entry.GetProgress();
        return progress;
    }

    public void SetPriorityAndReschedule(int priority)
    {
        if (priority == Priority) return;
        Priority = priority;
        Config.Logger.Trace("{0} changed priority to: {1}", Name, priority);
        PriorityChanged?.Invoke(this, EventArgs.Empty);
    }

    /// <summary>There is nothing left to fetch: each file is there, or can't be had.</summary>
    public void MarkComplete()
    {
        foreach (var entry in EntryList)
            switch (entry.State)
            {
                case BatchEntryState.FailedToFetch:
                    Config.Logger.Error("BatchEntry Failed: {0}", entry);
                    EncounteredErrors = true;
                    break;
                case BatchEntryState.Unknown or BatchEntryState.Pending:
                    throw new InvalidOperationException($"Batch.MarkComplete was called while one or more BatchEntries were still in the {entry.State} state!");
            }

        if (EncounteredErrors) Config.Logger.Error("Batch FAILED: {0}", Name);
        else Config.Logger.Trace("Batch succeeded: {0}", Name);
        State = BatchState.Complete;
    }

    public override string ToString() => Name;

    protected override void Dispose(bool disposing)
    {
        if (disposedValue) return;
        disposedValue = true;
        if (disposing) EntryList.ForEach(static entry => entry.Dispose());
    }

    private void AddDependencies(ManifestGroup group, List<BatchEntry>? results)
    {
        var dependencies = new HashSet<ManifestGroup>();
        group.GetRecursiveDependencies(dependencies);
        foreach (var needed in dependencies) AddGroup(needed, results);
    }
}

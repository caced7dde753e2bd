namespace Orvane.Glenmark.DLC;

/// <summary>Counts who uses which file of the content, so that it is loaded once, and never in two versions. Any thread may ask.</summary>
public class ActiveFileTable
{
    private readonly Dictionary<string, Entry> entries = [];

    public ActiveFileTable(DlcFrameworkConfig config)
    {
        ArgumentNullException.ThrowIfNull(config);
        Config = config;
    }

    public DlcFrameworkConfig Config { get; }

    public AcquireResult TryAcquire(ManifestFile file)
    {
        ArgumentNullException.ThrowIfNull(file);
        lock (entries)
        {
            if (!entries.TryGetValue(file.Path!, out var entry)) entries[file.Path!] = entry = new Entry { Hash = file.Hash };
            if (entry.Hash != file.Hash)
            {
                if (entry.RefCount != 0)
                {
                    Config.Logger.Trace("TryAcquire({0}, {1}) -> AlreadyAcquiredWithADifferentHash: {2}", file.Path, file.Hash, entry.Hash);
                    return AcquireResult.AlreadyAcquiredWithADifferentHash;
                }

                entry.Hash = file.Hash;
            }

            entry.RefCount++;
            if (entry.RefCount < 1) throw new InvalidOperationException("RefCount <= 0 when it should always be >= 1");
            Config.Logger.Trace("TryAcquire({0}, {1}) -> RefCount is now {2}", file.Path, file.Hash, entry.RefCount);
            return entry.RefCount == 1 ? AcquireResult.Success_RefCountIsOne : AcquireResult.Success_RefCountIsGreaterThanOne;
        }
    }

    public ReleaseResult TryRelease(ManifestFile file)
    {
        ArgumentNullException.ThrowIfNull(file);
        lock (entries)
        {
            if (!entries.TryGetValue(file.Path!, out var entry))
            {
                Config.Logger.Trace("TryRelease({0}, {1}) -> NotAcquired", file.Path, file.Hash);
                return ReleaseResult.NotAcquired;
            }

            if (entry.RefCount < 1)
            {
                Config.Logger.Trace("TryRelease({0}, {1}) -> ReleasedTooManyTimes", file.Path, file.Hash);
                return ReleaseResult.ReleasedTooManyTimes;
            }

            if (entry.Hash != file.Hash)
            {
                Config.Logger.Trace("TryRelease({0}, {1}) -> NotAcquiredWithThisHash, hash is currently {2}", file.Path, file.Hash, entry.Hash);
                return ReleaseResult.NotAcquiredWithThisHash;
            }

            if (--entry.RefCount == 0) entry.Hash = null;
            Config.Logger.Trace("TryRelease({0}, {1}) -> RefCount is now {2}", file.Path, file.Hash, entry.RefCount);
            return entry.RefCount == 0 ? ReleaseResult.Success_RefCountIsZero : ReleaseResult.Success_RefCountIsGreaterThanZero;
        }
    }

    private sealed class Entry
    {
        public string? Hash;
        public int RefCount;
    }
}

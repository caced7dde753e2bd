using Orvane.Glenmark.DLC;
using Xunit;
using Batch = Orvane.Glenmark.DLC.Batch;

namespace Tests;

/// <summary>What is fetched first, and what happens to the rest.</summary>
public sealed class FetchOrderTests : IDisposable
{
    private readonly DlcFrameworkConfig _config = new();
    private readonly HashSet<string> _held = [];
    private readonly List<string> _begun = [];
    private readonly BatchPrioritizationSystem _fetching;

    public FetchOrderTests()
    {
        _config.PersistentDataFileSystem = new RamFileSystem(_config, "cache");
        _fetching = new BatchPrioritizationSystem(new(null), new HoldingThread(this, "FetchThread1"));
        _fetching.Start();
    }

    public void Dispose() => _fetching.Dispose();

    [Fact]
    public void UrgentFilesInterruptTheOthers()
    {
        Hold("a");
        var later = Add(500, "a", "b");
        WaitFor("a");
        var same = Add(500, "c");
        var urgent = Add(1000, "d");
        WaitFor("a d");
        Let("a");
        Complete(later, same, urgent);
        Assert.Equal("a a b c d", string.Join(' ', _begun.Order()));
    }

    [Fact]
    public void ABatchCanBecomeUrgent()
    {
        Hold("a");
        var first = Add(700, "a");
        WaitFor("a");
        var second = Add(500, "b");
        second.SetPriorityAndReschedule(1000);
        WaitFor("a b a");
        Let("a");
        Complete(first, second);
    }

    [Fact]
    public void WhoStopsLeavesTheRestForLater()
    {
        Hold("a");
        var batch = Add(500, "a", "b");
        WaitFor("a");
        Assert.True(_fetching.Stop(5000));
        Assert.Equal((BatchState.Pending, true), (batch.State, _fetching.MultiBatchWorkQueue.HasWorkItemsAvailable));
        Assert.Throws<InvalidOperationException>(() => batch.AddFile(new(), new ManifestFile { Path = "c", Hash = "0" }));
    }

    [Fact]
    public void ACancelledFileHasFailed()
    {
        Hold("a");
        var batch = Add(500, "a", "b");
        WaitFor("a");
        _fetching.MultiBatchWorkQueue.CancelAllWorkItems();
        Complete(batch);
        Assert.Equal((true, BatchEntryState.FailedToFetch, BatchEntryState.Present), (batch.EncounteredErrors, batch.Entries[0].State, batch.Entries[1].State));
    }

    [Fact]
    public void TwoThreadsNeverWriteTheSameFile()
    {
        _fetching.Stop(5000);
        using var two = new BatchPrioritizationSystem(new(null), new HoldingThread(this, "1"), new HoldingThread(this, "2"));
        two.Start();
        Hold("a");
        Batch first = Fill(500, "a"), second = Fill(500, "a", "b");
        two.AddBatch(first);
        WaitFor("a");
        two.AddBatch(second);
        WaitFor("a b");
        Let("a");
        Complete(first, second);
        Assert.Equal("a b a", string.Join(' ', _begun));
    }

    [Fact]
    public void NothingToFetchIsDoneAtOnce() => Assert.Equal(BatchState.Complete, Add(500).State);

    private Batch Add(int priority, params string[] files)
    {
        var batch = Fill(priority, files);
        _fetching.AddBatch(batch);
        return batch;
    }

    private Batch Fill(int priority, params string[] files)
    {
        var batch = new Batch(_config, string.Concat(files)) { Priority = priority };
        foreach (var name in files) batch.AddFile(new(), new ManifestFile { Path = name, Hash = "0" });
        return batch;
    }

    private void Hold(string file)
    {
        lock (_held) _held.Add(file);
    }

    private void Let(string file)
    {
        lock (_held) _held.Remove(file);
    }

    private void WaitFor(string begun) => Assert.True(SpinWait.SpinUntil(() => Begun().StartsWith(begun), 60_000), Begun());

    private string Begun()
    {
        lock (_begun) return string.Join(' ', _begun);
    }

    private static void Complete(params Batch[] batches) =>
        Assert.True(SpinWait.SpinUntil(() => batches.All(batch => batch.State == BatchState.Complete), 60_000));

    /// <summary>Fetches nothing, as long as the test wants.</summary>
    private sealed class HoldingThread(FetchOrderTests test, string name) : FetchThread(test._config, name, null)
    {
        protected override BatchEntryFetcher CreateFetcher(BatchEntry entry) => new Holding(test, entry);
    }

    private sealed class Holding(FetchOrderTests test, BatchEntry entry) : BatchEntryFetcher(test._config, entry)
    {
        public override void Fetch(StreamCopyArgs streamCopyArgs)
        {
            Entry.State = BatchEntryState.FailedToFetch;
            lock (test._begun) test._begun.Add(Entry.File.Path!);
            while (IsHeld())
            {
                if (streamCopyArgs.AsyncControlHandle!.State is not AsyncControlState.Run and var state) throw new AsyncControlException("", state);
                Thread.Sleep(1);
            }

            Entry.State = BatchEntryState.Present;
        }

        private bool IsHeld()
        {
            lock (test._held) return test._held.Contains(Entry.File.Path!);
        }
    }
}

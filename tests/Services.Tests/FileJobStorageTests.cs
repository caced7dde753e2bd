/*
 * Tests the storage that keeps jobs in files until they are delivered, so that a later run finds
 * what an earlier one left. Open plays the run that stores jobs; Load plays a later run on the
 * same folder and returns what it was told of. Loading happens in the background, but the jobs are
 * reported only when Load processes its dispatcher's queue, which lets it close the storage before
 * that, like a game that is killed. FullDisk adds writes that fail.
 */
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Stage.Tests;
using Xunit;

namespace Tests;

public sealed class FileJobStorageTests : StageTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly ManualThreadDispatcher _main = new(true);

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>
    /// In the last row the characters with code 1 and the tab are allowed; the first wrong one has
    /// code 2 and stands at position 4, counted from zero.
    /// </summary>
    [Theory]
    [InlineData("a,b", null)]
    [InlineData("", "Serialized string is null or empty")]
    [InlineData("a,", "Serialized string is too short")]
    [InlineData("abc", "Serialized string does not contain 'comma' as separator")]
    [InlineData("abc,", "Serialized string ends with 'comma'")]
    [InlineData("a\u0001\tb\u0002,c", "Serialized string contains wrong char with code 2 at position 4")]
    public void ALineIsAJobOrSaysWhyNot(string line, string? expected)
    {
        Assert.Equal(expected == null, FileJobStorage<string>.ValidateSerializedJobTextLine(line, out var error));
        Assert.Equal(expected, error);
    }

    /// <summary>A run that is killed leaves what wasn't done; the next one hears of it, and a third one, too, if the second is killed at once.</summary>
    [Fact]
    public void NothingIsLostThatWasntDone()
    {
        var storage = Open();
        foreach (var job in (string[])["one", "two", "three"]) storage.Store(job);
        var closed = storage.BeginBatch();
        // Belongs to the next batch, since the first is closed. What remains is "three" from the
        // one and "four" from the other.
        storage.Store("four");
        storage.EndBatch(closed, ["one", "two"]); // "three" didn't fit into what was sent
        storage.Dispose();
        Assert.Equal(["four", "three"], Load(isKilled: true));
        // This run stores the jobs again, and the next one must still find each of them once.
        Assert.Equal(["four", "three"], Load(isKilled: false));
        Assert.Equal(["four", "three"], Load(isKilled: false));
    }

    [Fact]
    public void AnUndeliveredBatchIsNeverWrittenOver()
    {
        var storage = Open();
        // Eight batches are begun and none is ended, far more than the three that may run at once.
        // Each has to keep its own job.
        for (var i = 0; i < 8; i++)
        {
            storage.Store($"job {i}");
            storage.BeginBatch();
        }

        storage.Dispose();
        Assert.Equal(Enumerable.Range(0, 8).Select(i => $"job {i}"), Load(isKilled: true));
    }

    /// <summary>What an earlier run left is the only copy as long as it can't be written down anew.</summary>
    [Fact]
    public void WhatCantBeReadOrStoredAgainStaysWhereItIs()
    {
        using (var storage = Open())
        {
            storage.Store("one");
            storage.BeginBatch();
            storage.Store("two");
        }

        // Nobody else can open the file while it is held here. It has "two", so only "one" is
        // reported, and the locked file must survive that run.
        using (new FileStream(Path.Combine(_folder, "jobs", "Jobs1.txt"), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Equal(["one"], Load(isKilled: false));
        // Reading works on this disk, but storing again fails, so the old files must stay for the
        // run after it.
        Assert.Equal(["one", "two"], Load(isKilled: false, new FullDisk()));
        Assert.Equal(["one", "two"], Load(isKilled: false));
    }

    [Fact]
    public void WhatAFullDiskDidntTakeIsWrittenWithTheNextBatch()
    {
        var disk = new FullDisk();
        using (var storage = Open(disk))
        {
            // The queue has to be empty before there is room, so that the job has met the full
            // disk.
            storage.Store("one");
            while (storage.QueuedCount > 0) Thread.Sleep(1);
            disk.HasRoom = true;
            // Nothing is named as done, so the job is still owed and must be written now.
            storage.EndBatch(storage.BeginBatch(), []);
        }

        Assert.Equal(["one"], Load(isKilled: false));
    }

    private FileJobStorage<string> Open(IFileSystem? disk = null)
    {
        var storage = new FileJobStorage<string>(_main, "jobs", _folder, "Jobs", new BatcherSettings(maxConcurrentBatches: 3), new Lines(), disk);
        storage.Init();
        return storage;
    }

    /// <summary>
    /// If the run isn't killed, each job is stored again as soon as it is reported, which makes
    /// this run responsible for it. The handler is added before Init, so that no job can be missed.
    /// </summary>
    private string[] Load(bool isKilled, IFileSystem? disk = null)
    {
        var jobs = new List<string>();
        var main = new ManualThreadDispatcher(false);
        using var storage = new FileJobStorage<string>(main, "jobs", _folder, "Jobs", new BatcherSettings(maxConcurrentBatches: 3), new Lines(), disk);
        storage.OnJobLoaded += (_, args) =>
        {
            jobs.Add(args.Job);
            if (!isKilled) storage.Store(args.Job);
        };
        storage.Init();
        while (!main.HasQueuedActions) Thread.Sleep(1);
        if (isKilled) storage.Dispose(); // before the game heard of anything
        Thread.Sleep(20);
        // Runs the handler on this thread, even if the storage is closed already; the jobs are
        // heard of but not kept.
        main.ProcessQueue();
        // Sorted, so the tests don't depend on the order in which files are read.
        return [.. jobs.Order()];
    }

    /// <summary>Files can be created on it, but there is no room for what they should hold.</summary>
    private sealed class FullDisk : IFileSystem
    {
        private const int NoSpaceLeft = 28;

        private readonly FileSystem _disk = new();

        /// <summary>
        /// Set by the test while another thread may be writing, hence volatile.
        /// </summary>
        public volatile bool HasRoom;

        public IDirectory Directory => _disk.Directory;
        public IFile File => _disk.File;

        public IFileStreamWrapper FileStream(string path, FileMode mode, FileAccess access, FileShare share)
        {
            // The file is opened on the real disk in any case, so it exists even if nothing can be
            // written to it.
            var file = _disk.FileStream(path, mode, access, share);
            return access == FileAccess.Read || HasRoom ? file : new Unwritable(file);
        }

        private sealed class Unwritable(IFileStreamWrapper file) : MemoryStream, IFileStreamWrapper
        {
            public Stream Stream => this;
            public void Flush(bool toDisk) => file.Flush(toDisk);
            public override void Write(ReadOnlySpan<byte> buffer) => throw new IOException("No space left on device", NoSpaceLeft);
            /// <summary>
            /// Leads to the other overload, so both ways of writing fail alike.
            /// </summary>
            public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));

            protected override void Dispose(bool disposing)
            {
                // Without this the real file would stay open and be in the way of the next run.
                file.Dispose();
                base.Dispose(disposing);
            }
        }
    }

    /// <summary>
    /// A stored line needs a comma with something behind it, so "one" becomes "one,x". Reading
    /// gives back the first part and drops the x.
    /// </summary>
    private sealed class Lines : IJobSerializer<string>
    {
        public string Serialize(string job) => job + ",x";
        public string Deserialize(string data, string additional) => data;
    }
}

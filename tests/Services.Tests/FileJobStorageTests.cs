using Orvane.Core.Tasks;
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
        storage.Store("four");
        storage.EndBatch(closed, ["one", "two"]); // "three" didn't fit into what was sent
        storage.Dispose();
        Assert.Equal(["four", "three"], Load(isKilled: true));
        Assert.Equal(["four", "three"], Load(isKilled: false));
        Assert.Equal(["four", "three"], Load(isKilled: false));
    }

    [Fact]
    public void AnUndeliveredBatchIsNeverWrittenOver()
    {
        var storage = Open();
        for (var i = 0; i < 8; i++)
        {
            storage.Store($"job {i}");
            storage.BeginBatch();
        }

        storage.Dispose();
        Assert.Equal(Enumerable.Range(0, 8).Select(i => $"job {i}"), Load(isKilled: true));
    }

    private FileJobStorage<string> Open()
    {
        var storage = new FileJobStorage<string>(_main, "jobs", _folder, "Jobs", new BatcherSettings(maxConcurrentBatches: 3), new Lines());
        storage.Init();
        return storage;
    }

    private string[] Load(bool isKilled)
    {
        var jobs = new List<string>();
        var main = new ManualThreadDispatcher(false);
        using var storage = new FileJobStorage<string>(main, "jobs", _folder, "Jobs", new BatcherSettings(maxConcurrentBatches: 3), new Lines());
        storage.OnJobLoaded += (_, args) =>
        {
            jobs.Add(args.Job);
            if (!isKilled) storage.Store(args.Job);
        };
        storage.Init();
        while (!main.HasQueuedActions) Thread.Sleep(1);
        if (isKilled) storage.Dispose(); // before the game heard of anything
        Thread.Sleep(20);
        main.ProcessQueue();
        return [.. jobs.Order()];
    }

    private sealed class Lines : IJobSerializer<string>
    {
        public string Serialize(string job) => job + ",x";
        public string Deserialize(string data, string additional) => data;
    }
}

using Orvane.Core.OstelUtil;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;
using Stage.Tests;
using Xunit;

namespace Tests;

public sealed class PreferencesJobStorageTests : StageTest
{
    private readonly OstelPreferences _preferences = new();

    /// <summary>A run that is killed leaves what wasn't done; the next one hears of it, and a third one, too, if the second stored it again.</summary>
    [Fact]
    public void NothingIsLostThatWasntDone()
    {
        var storage = Open([]);
        foreach (var job in (string[])["one", "two", "three"]) storage.Store(job);
        var closed = storage.BeginBatch();
        storage.Store("four");
        storage.EndBatch(closed, ["one", "two"]); // "three" didn't fit into what was sent
        storage.Store("a line\nthat would be two");
        for (var run = 0; run < 3; run++)
        {
            List<string> left = [];
            Open(left);
            Assert.Equal(["four", "three"], left);
        }
    }

    [Fact]
    public void ABatchKeepsItsNewestJobs()
    {
        List<string> left = [];
        var storage = Open(left);
        for (var i = 1; i <= 101; i++) storage.Store($"job {i}");
        Assert.Equal(101, _preferences.GetInt(storage.GetBatchCountKey(0)));
        Open(left);
        Assert.Equal(Enumerable.Range(2, 100).Select(static i => $"job {i}"), left);
    }

    [Fact]
    public void WhatIsCountedIsKeptThere()
    {
        List<string?> left = [];
        for (var run = 0; run < 2; run++)
        {
            using var storage = new PreferencesTrackStorage(_preferences, new JsonTrackCallFactory(), "game-", new BatcherSettings());
            storage.OnJobLoaded += (_, args) => left.Add(args.Job.EventName);
            storage.Init();
            if (run == 0) storage.Store(new TrackEvent("visit", "1.0.0", "{\"level\":7}", false));
        }

        Assert.Equal(["visit"], left);
    }

    private PreferencesJobStorage<string> Open(List<string> left)
    {
        var storage = new PreferencesJobStorage<string>(_preferences, new BatcherSettings(maxConcurrentBatches: 3), "jobs-", new Lines());
        storage.OnJobLoaded += (_, args) =>
        {
            left.Add(args.Job);
            storage.Store(args.Job);
        };
        storage.Init();
        return storage;
    }

    private sealed class Lines : IJobSerializer<string>
    {
        public string Serialize(string job) => job + ",x";
        public string Deserialize(string data, string additional) => data;
    }
}

using Orvane.Core.Platform;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Stage;
using Xunit;

namespace Tests;

public class OwnPublisherTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void TheGameIsOnlineInItsSecondTickAndKnowsTheTime()
    {
        Packages.Init();
        Assert.False(Packages.IsOnline);
        Tick();
        Assert.True(Packages.IsOnline);
        StartGame();
        Assert.InRange(JXTime.CurrentServerTime, TimeUtil.CurrentTimestamp - 60, TimeUtil.CurrentTimestamp + 60);
        Assert.True(GlobalHelper.IsOnline);
    }

    [Fact]
    public void ADamagedMemoryIsSetAside()
    {
        UserFolder.Path = _folder;
        File.WriteAllText(Path.Combine(_folder, "publisher.db"), new string('?', 5000));
        Packages.Init();
        Tick();
        Assert.True(Packages.IsOnline);
        Assert.Single(Directory.GetFiles(_folder, "publisher.db.damaged-*"));
    }

    [Fact]
    public void AThreadOfItsOwnAnswersInOrder()
    {
        OwnPublisher.HasThread = true;
        Packages.Init();
        var answers = new List<int>();
        for (var i = 0; i < 20; i++)
        {
            var number = i;
            Packages.Net!.WebClient.CreateRequest(WebMethod.Get, OrvaneConstants.TolmUrl, null)!.Send().ContinueWith(
                ended => answers.Add(ended.Result.Response!.Status == 200 ? number : -1), TaskContinuationOptions.ExecuteSynchronously);
        }

        Assert.Empty(answers);
        Assert.True(new HeadlessHost().RunUntil(() =>
        {
            Thread.Sleep(1);
            return answers.Count == 20;
        }));
        Assert.Equal(Enumerable.Range(0, 20), answers);
    }

    [Fact]
    public void ALineThatOutlivesThePublisherIsSilent()
    {
        var holder = new SceneObject("Publisher");
        var heard = new List<string>();
        var (receive, close) = holder.Add<OwnPublisher>().OpenLine(heard.Add, static () => { });
        receive("5 ping");
        Tick();
        Assert.Equal(["pong"], heard);
        holder.Destroy();
        Tick();
        receive("5 session access_token:nat|24|1|token cid:273");
        close();
        Tick();
        Assert.Single(heard);
    }

    [Fact]
    public void WhatTheGameReportsStaysHere()
    {
        UserFolder.Path = _folder;
        File.WriteAllText(Path.Combine(_folder, "runtime.txt"), "SplunkLog = true");
        StartGame();
        JXDebugLog.SplunkLog("something odd", "Odd", "where=here");
        Tick(5);
        StartAfresh();
        using var publisher = new Orvane.Publishing.Publisher(Path.Combine(_folder, "publisher.db"), static () => DateTime.UtcNow);
        Assert.Contains("\"where\":\"here\"", publisher.Database.Value<string>("SELECT record FROM logs WHERE record LIKE '%something odd%'"));
    }

    [Fact]
    public void WhoMendsASlowGameHearsOnWhatItPlaysAndWhatALevelTakes()
    {
        UserFolder.Path = _folder;
        File.WriteAllText(
            Path.Combine(_folder, "runtime.txt"), "SplunkLog = true\nSplunkPerfInfoSampleRate = 100\nGameMemoryMonitorIntervalSeconds = 5");
        StartGame();
        Click("Play");
        StartLevel(1);
        Host.Run(320);
        StartAfresh();
        using var publisher = new Orvane.Publishing.Publisher(Path.Combine(_folder, "publisher.db"), static () => DateTime.UtcNow);
        Assert.Equal(DeviceInfo.Instance.CPUProcessorName, ReadLog("DevicePerfInfo.v02", "cpuType"));
        Assert.Equal("0001", ReadLog("GameMemoryUsageReport", "rackLevel")?.PadLeft(4, '0'));

        string? ReadLog(string message, string detail) => publisher.Database.Value<string>(
            $"SELECT json_extract(record, '$.{detail}') FROM logs WHERE json_extract(record, '$.msg') = '{message}' LIMIT 1");
    }
}

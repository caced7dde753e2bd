using Orvane.Core.HighVolumeDelegates;
using Orvane.Core.QLogger;
using Xunit;

namespace Tests;

public class EventTests
{
    [Fact]
    public void AHandlerIsCalledAsOftenAsItSubscribed()
    {
        var calls = 0;
        var hub = new HighVolumeDelegateAdvanced<string>();
        EventHandler<string> late = (_, _) => calls += 100;
        EventHandler<string> handler = (_, _) => calls++;
        EventHandler<string> adder = (_, _) => hub.Subscribers += late;
        hub.Subscribers += handler;
        hub.Subscribers += handler;
        hub.Subscribers += adder;
        hub.Invoke(this, "");
        Assert.Equal(2, calls); // who comes meanwhile waits for the next time
        hub.Subscribers -= handler;
        hub.Subscribers -= adder;
        hub.Invoke(this, "");
        Assert.Equal(103, calls);
    }

    [Fact]
    public void WhatAHandlerRaisesComesAfterwards()
    {
        var heard = new List<string>();
        var hub = new HighVolumeDelegateAdvanced<string>();
        hub.Subscribers += (_, what) =>
        {
            heard.Add($"first {what}");
            if (what == "socket") hub.Invoke(this, "zone");
        };
        hub.Subscribers += (_, what) => heard.Add($"second {what}");
        hub.Invoke(this, "socket");
        Assert.Equal(["first socket", "second socket", "first zone", "second zone"], heard);
    }

    [Fact]
    public void ABeatAndAChangeReachEverybodyAlsoWhenOneFails()
    {
        var heard = 0;
        var (heart, value) = (new ManualHeartBeat(), new Observable<bool>());
        heart.HeartBeat += static () => throw new InvalidOperationException("no time");
        heart.HeartBeat += () => heard++;
        value.Changed += static (_, _) => throw new InvalidOperationException("no time");
        value.Changed += (_, _) => heard++;
        heart.Pump();
        value.Value = true;
        Assert.Equal(2, heard);
    }

    [Fact]
    public void RaisingAnEventAllocatesNothing()
    {
        var calls = 0;
        var hub = new HighVolumeDelegateAdvanced<string>();
        var observable = new Observable<bool>();
        for (var i = 0; i < 10; i++)
        {
            var weight = i;
            hub.Subscribers += (_, _) => calls += weight;
            observable.Changed += (_, _) => calls += weight;
        }
        Raise();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Raise();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(180, calls);

        void Raise()
        {
            hub.Invoke(this, "");
            observable.Value = !observable.Value;
        }
    }

    [Fact]
    public void ALoggersMessagesGoWhereTheRulesSay()
    {
        var lines = new Lines();
        LoggerInitializer.RegisterAppenders(lines, new Lines(), new Lines(), level => level == LogLevel.Info ? "^Shop" : "");
        LoggerFactory.Instance.ForName("Shop.Cart").Info("{0} berries", 3);
        LoggerFactory.Instance.ForName("Shop.Cart").Debug("not asked for");
        LoggerFactory.Instance.ForName("Map").Warn("not asked for");
        LoggerFactory.Instance.ForName("Map").Error("lost");
        Log<EventTests>.Error("says nothing");
        Assert.Equal(["Info Shop.Cart 3 berries", "Error Map lost"], lines.Written);
        LoggerRules.Set();
    }

    [Fact]
    public void AFailedCheckIsWrittenInTheNameOfWhoHasMadeIt()
    {
        var lines = new Lines();
        LoggerRules.RegisterAppender("test", lines);
        LoggerRules.Set(new LoggerRule(LogLevel.Warn, "^Tests", "test"));
        Preconditions.NotNullOrEmpty("tea", "pot");
        Preconditions.NotNull(null, "tea");
        new MultiPreconditions().True(false, "sugar");
        LoggerRules.RemoveAppender("test");
        Preconditions.NotNull(null, "milk");
        Assert.Equal(
            [
                "Warn Tests.EventTests Precondition Failed! Object is null when it's supposed to be not null. tea",
                "Warn Tests.EventTests Precondition Failed! Statement is not true. sugar",
            ],
            lines.Written);
    }

    private sealed class Lines : IAppender
    {
        public List<string> Written { get; } = [];

        public void WriteMessage(LogLevel level, string loggerName, string text, Exception? exception)
        {
            Preconditions.NotNull(exception, "exception"); // of what fails on the way of a message, none is written
            Written.Add($"{level} {loggerName} {text}");
        }
    }
}

using Orvane.Publishing;
using Stage.Tests;
using Xunit;

/// <summary>The year's events, as the publisher tells them to the game.</summary>
public class CalendarTests : StageTest
{
    private const int Round = 28;

    /// <summary>Writes down who may join on each day, to be looked at.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(5)]
    public void NoTwoEventsOfAKindMeet(int yearsFromNow)
    {
        TestData.FillFromContent();
        var monday = new DateTime(2021, 5, 3, 8, 0, 0, DateTimeKind.Utc);
        monday = monday.AddDays(Round * (int)((DateTime.UtcNow.AddYears(yearsFromNow) - monday).TotalDays / Round));
        var clock = new FixedTime();
        WallClock.Provider = clock;
        var records = JXProtoDatabase.GetDataByType<ProtoEventInstance>(false)!.Values;
        var kinds = records.Select(static record => record.schedule).Distinct().ToList();
        var page = new List<string> { "| day | who may join, and from which level on |", "|---|---|" };
        var met = new HashSet<string>();
        for (var day = 0; day < 3 * Round; day++) // until each season has had its turn
        {
            clock.Now = monday.AddDays(day).AddHours(4);
            JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>(EventCalendar.Setting)!.stringValue = EventPlan.Write(clock.Now.ToUnixTimeSeconds());
            var running = kinds.Select(static kind =>
                BaseEvent_SchedulerData.Load(kind)!.eventScheduleList.FindAll(static one => one.IsAvailableForAll(false, false))).ToList();
            Assert.All(running, static events => Assert.InRange(events.Count, 0, 1));
            met.UnionWith(running.SelectMany(static events => events).Select(static one => one.Record.id));
            if (day < Round)
                page.Add(
                    $"| {day} {clock.Now:ddd} | {string.Join(", ", running.SelectMany(static events => events).Select(static one => $"{one.Record.id} ({one.LevelUnlock})"))} |");
        }

        Assert.Equal(
            records.Where(static record => !record.isPermanent && record.state == EScheduleState.Live).Select(static record => record.id).Order(),
            met.Order());
        Artifacts.Write("event-calendar.md", page);
    }

    /// <summary>The publisher says when a squad's jelly is gone, and the game how large it looks.</summary>
    [Fact]
    public void BothKnowHowLargeTheJellyIs()
    {
        TestData.FillFromContent();
        var sizes = JXProtoDatabase.GetDataByTypeAndId<ProtoRorevUverBucketedData>("gr_tuning_001_high")!.bucketedData!;
        Assert.Equal(sizes.Select(static size => (long)size.gummy_hp), Assert.Single(EventPlan.ReadTargets([])).Targets);
    }

    /// <summary>Away from Monday to Monday: what ended on the first of them is still known on the second.</summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(9, false)]
    public void AnEventIsKnownForAWeekAfterItsEnd(int daysAfter, bool isKnown)
    {
        var end = new DateTimeOffset(2026, 6, 1, 8, 0, 0, TimeSpan.Zero); // a week after the four weeks began
        Assert.Equal(isKnown,
            EventPlan.Write(end.AddDays(daysAfter).AddHours(1).ToUnixTimeSeconds(), "Toy = 3 | days = 4")
                .Contains($"{end.AddDays(-4).ToUnixTimeSeconds()} 345600", StringComparison.Ordinal));
    }
}

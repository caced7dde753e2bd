using Orvane.Core.Util;
using Xunit;

namespace Tests;

/// <summary>Who comes to the level of an event finds it as it runs then for everybody.</summary>
public class FirstMeetingTests : SyncTest
{
    private const int Month = 28;

    private readonly DateTimeOffset _monday = new(2026, 4, 27, 8, 0, 0, TimeSpan.Zero);
    private readonly FixedTime _clock = new();

    protected override void Prepare() => WallClock.Provider = _clock;

    [Fact]
    public void WhatIsNewToHimGoesOnForADay()
    {
        ComeHome(_monday, 30);
        var met = new HashSet<string>();
        for (var hour = 1; hour < Month * 24; hour += 5)
        {
            Turn(_monday.AddHours(hour));
            foreach (var one in EventsAtHome.All.Where(static one => one is EventTypeManager or AdventureEventFeatureManager))
            {
                met.Add(one.TitleKey);
                Assert.True(one.EndTimestamp - _clock.Now.ToUnixTimeSeconds() >= JXTime.SECONDS_IN_A_DAY, $"{one.TitleKey} in hour {hour}");
            }
        }

        Assert.Superset(
            new HashSet<string>(EventManager.Instance!.GetAllEventManagers()
                .Select(static kind => kind.Context!.EventInstanceScheduler!.eventScheduleList[0].UIData!.texts + "_Title").Append("CYOA_001_Title")),
            met);
    }

    /// <summary>Over the brook, for three days each month.</summary>
    [Fact]
    public void WhoKnowsItMayBeginItInItsLastHour()
    {
        ComeHome(_monday.AddHours(1), 30);
        EventManager.GetEventManagerStatic<StreakEventManager>()!.GetState()!.StartEventIfEligible();
        ComeHome(_monday.AddDays(Month + 3).AddHours(-1));
        Await(static () => EventsAtHome.All.Any(static one => one is StreakEventManager { IsTutorialComplete: false }));
    }

    /// <summary>Its lesson leads him there, and gives him his first ticket.</summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(1, true)]
    public void TheFairIsNewWhileItsLanternCanBeWon(int hour, bool isTold)
    {
        _clock.Now = _monday.AddDays(Month).AddHours(hour);
        Start("one", 30);
        Await(static () => GoldenTicketManager.Instance is { ActiveTimeframe: not null });
        Assert.Equal(isTold, JXQuestManager.Instance!.GetQuest(GoldenTicketManager.GOLDENTICKET_FTUE_ID)!.requirements!.EvaluateOrDefault(false));
    }

    private void ComeHome(DateTimeOffset now, int level = 0)
    {
        _clock.Now = now;
        Start("one", level);
        Await(static () => GlobalHelper.IsOnline);
        GoHome();
        Turn(now);
    }

    private void Turn(DateTimeOffset now)
    {
        JXTime.CurrentServerTime = (_clock.Now = now).ToUnixTimeSeconds();
        VarioManager.Instance!.PullExperiments();
        Host.Run(5);
        JXEngineNotifications.RaisePeriodicUpdate30Sec();
    }
}

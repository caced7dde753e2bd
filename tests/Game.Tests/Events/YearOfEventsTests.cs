using Stage;
using Xunit;

namespace Tests;

/// <summary>A whole year of live events at home. Every few days the game begins anew; every fourth month nobody is there.</summary>
public class YearOfEventsTests : HomeTest
{
    private const int Month = 28;
    private const int DaysOfAGame = 5;
    private const int GatheredADay = 30;

    private readonly FixedTime _clock = new();
    private readonly Dictionary<string, int> _begun = [], _invitations = [];
    private int _gold;

    [Fact]
    public void EachEventComesInvitesAtMostOncePaysOnceAndLeavesNothingBehind()
    {
        var monday = new DateTimeOffset(2021, 5, 3, 8, 0, 0, TimeSpan.Zero);
        _clock.Now = monday.AddDays(Month * ((int)((DateTimeOffset.UtcNow - monday).TotalDays / Month) + 1)).AddHours(2);
        WallClock.Provider = _clock;
        GoHome(18, SocketManager.SOCKET_ZONE_1);
        EventSteps.Forget();
        EventManager.OnEventTransition += (context, state) =>
        {
            if (state is { IsActiveForMeState: true, IsTutorialCompleteState: false })
                Count(_begun, context.EventInstanceScheduler!.GetEventAvailableForMe(false)!.Id);
        };
        JXEngineNotifications.ResourceChanged += (_, item, _, delta, reason) =>
        {
            if (item == "gold" && Counters.Any(counter => reason.Contains(counter.manager!.StatId, StringComparison.Ordinal))) _gold += delta;
        };
        JXEngineNotifications.UIOpenDialog += dialog => Count(_invitations, dialog.Object.Name);
        var paid = new Dictionary<string, int>();
        for (var day = 0; day < 13 * Month; day++, _clock.Now = _clock.Now.AddDays(1))
        {
            if (day / Month % 4 == 2) continue;
            BeginDay(day % DaysOfAGame == 0);
            for (var sheet = 0; sheet < 3; sheet++) LookAround();
            foreach (var counter in Counters.Where(static counter => counter is { manager.IsTutorialComplete: true, SecondsLeft: > 0 }))
            {
                counter.AddInLevelEventItemAmount(GatheredADay);
                counter.EndLevel("9", true, 0);
                paid[counter.CurrentEventId] = counter.RewardData!.GetAcquiredTiers(0, counter.EventItemAmount)
                    .SelectMany(static tier => tier.rewardInfo!)
                    .Where(static reward => reward.Key == GameReward.REWARD_INV_GOLD)
                    .Sum(static reward => reward.Value);
            }
        }

        Artifacts.Write("event-year.md", [.. _begun.Concat(_invitations).Select(static one => $"{one.Key}: {one.Value}")]);
        Assert.Equal(JXProtoDatabase.GetDataByType<ProtoEventInstance>(false)!.Keys.Order(), _begun.Keys.Select(EventCalendar.NameOf).Distinct().Order());
        // A league begins each week anew.
        Assert.All(_begun.Where(static one => !one.Key.StartsWith("Leagues", StringComparison.Ordinal)), static one => Assert.Equal(1, one.Value));
        var events = _begun.Keys.Count(static id => KindOf(id) is not (CommunityEventManager or LeaguesEventFeatureManager));
        Assert.InRange(_invitations["EventInfoDialog(Clone)"], events / 2, events); // the others are short, and have only their button
        Assert.Equal(paid.Values.Sum(), _gold);

        _clock.Now = _clock.Now.AddDays(Month); // and then he is away once more
        BeginDay(true);
        Assert.All(Counters, static counter => Assert.Empty(counter.PendingRewards));
    }

    private static IEnumerable<CountingEventContext> Counters =>
        EventManager.Instance!.GetAllEventManagers().Select(static kind => kind.Context).OfType<CountingEventContext>();

    private static EventTypeManager? KindOf(string id) =>
        EventManager.Instance!.GetAllEventManagers().Find(kind => kind.Context!.EventInstanceScheduler!.GetEventInstanceById(id) != null);

    private static void Count(Dictionary<string, int> counts, string what) => counts[what] = counts.GetValueOrDefault(what) + 1;

    private void BeginDay(bool isNewGame)
    {
        JXTime.CurrentServerTime = _clock.Now.ToUnixTimeSeconds();
        VarioManager.Instance!.PullExperiments();
        Host.Run(5);
        if (isNewGame)
        {
            foreach (var kind in EventManager.Instance!.GetAllEventManagers())
                if (kind.GetBlobDataToSave() is { } saved) kind.RestoreFromBlobData((JsonMap)Json.Deserialize(Json.Serialize(saved)!)!);
            JXEntityChunkManager.RaiseLoadAddedEntitiesComplete();
        }

        JXEngineNotifications.RaisePeriodicUpdate30Sec();
    }

    /// <summary>Who is invited says yes; whatever else opens by itself is closed again.</summary>
    private static void LookAround()
    {
        HavePlayed();
        for (var i = 0; i < 4; i++)
        {
            Host.Run(60);
            if (JXUIManager.Instance!.GetOpenDialogs() is not [.., var dialog]) continue;
            if (dialog.Object.Find("Turn") is { } turn) // nobody leaves the wheel while he has tickets
            {
                turn.GetBelow<Button>()!.Click();
                Host.Run(600);
            }

            var key = dialog.Object.Name.Contains("Info", StringComparison.Ordinal) || dialog.Object.Name.Contains("Prereq", StringComparison.Ordinal)
                ? Key.Enter
                : Key.Escape;
            Input.Report(new(InputEventKind.KeyDown, Key: key));
            Host.Run(2);
            Input.Report(new(InputEventKind.KeyUp, Key: key));
        }
    }
}

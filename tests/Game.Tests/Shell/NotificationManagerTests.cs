using Orvane.Core.Util;
using Orvane.Qkit.Services.Beacon;
using Stage;
using Xunit;
using static NotificationManager;

namespace Tests;

/// <summary>Reminders, while the window is there and while it is put away.</summary>
public class NotificationManagerTests : SyncTest
{
    private readonly FixedTime _clock = new() { Now = new DateTimeOffset(2026, 5, 7, 12, 0, 0, TimeSpan.Zero) };

    private static NotificationManager Reminders => NotificationManager.Instance!;

    private long Now => _clock.Now.ToUnixTimeSeconds();

    protected override void Prepare() => WallClock.Provider = _clock;

    [Fact]
    public void TenADayAreHandedOnWhileTheWindowIsAway()
    {
        Start("one");
        var noon = Now;
        Add("passed", -1);
        Add("first", 60);
        Add("first", 90); // the one that waits stays
        for (var i = 0; i < 11; i++) Add($"{i}", 100);
        Add("tomorrow", 86400);
        World.ChangePause(true);
        Host.Run(1);
        Assert.Equal(
            [60, .. Enumerable.Range(0, 9).Select(static i => 100 + 5 * i), 86400],
            OrvaneLocalNotifications.Waiting.Select(reminder => long.Parse(reminder.firedateunixts) - noon));

        _clock.Now += TimeSpan.FromSeconds(80);
        World.ChangePause(false);
        Assert.Empty(OrvaneLocalNotifications.Waiting);
        Assert.Equal((false, false, true, true), (Has("passed"), Has("first"), Has("10"), Has("tomorrow")));
        Reminders.RemoveLocalNotification(NotificationSubtype.Others, "tomorrow");
        World.ChangePause(true);
        Host.Run(1);
        Assert.Equal(
            [.. Enumerable.Range(0, 9).Select(static i => 100L + 5 * i)],
            OrvaneLocalNotifications.Waiting.Select(reminder => long.Parse(reminder.firedateunixts) - noon));
        World.ChangePause(false);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheDesktopShowsEachWhenItsTimeHasCome(bool areWanted)
    {
        Start("one");
        var (shown, answered) = (new List<string>(), new List<object?>());
        Notices.Show = notice =>
        {
            shown.Add(notice.Text);
            notice.Opened();
        };
        OrvaneNativeCallbacks.OnLocalNotificationReceived += about => answered.Add(about!["trackerClass"]);
        OrvaneLocalNotifications.AreWanted = areWanted;
        Add("soon", 60);
        Add("later", 600);
        World.ChangePause(true);
        Host.Run(1);
        OrvaneLocalNotifications.ShowDue();
        Assert.Empty(shown);
        _clock.Now += TimeSpan.FromSeconds(61);
        for (var i = 0; i < 2; i++) OrvaneLocalNotifications.ShowDue();
        World.ChangePause(false);
        _clock.Now += TimeSpan.FromSeconds(600);
        OrvaneLocalNotifications.ShowDue(); // the player is back
        Assert.Equal(areWanted ? ["soon"] : [], shown);
        Assert.Equal(areWanted ? 1 : 0, answered.Count);
    }

    /// <summary>The game goes on behind the window, and may have changed its mind.</summary>
    [Fact]
    public void WhatIsSaidAnewWhileTheWindowIsAwayTakesThePlaceOfWhatWasSaidBefore()
    {
        Start("one");
        var noon = Now;
        Remind("race", "Soon", noon + 60);
        World.ChangePause(true);
        Host.Run(1);
        Remind("race", "Later", noon + 600);
        Add("race", 700); // the one that waits stays
        Host.Run(1);
        Assert.Equal([("Later", $"{noon + 600}")], OrvaneLocalNotifications.Waiting.Select(static reminder => (reminder.alertBody, reminder.firedateunixts)));
        World.ChangePause(false);
    }

    /// <summary>Who plays just then isn't disturbed. Two presses on the same word give once, also when a game from another computer comes in between.</summary>
    [Fact]
    public void WhoComesBackForTheHostsWordHasItsRewardsOnce()
    {
        Start("one");
        Await(static () => GlobalHelper.IsOnline && Packages.Beacon!.Client!.IsConnected);
        var gold = Gold;
        var shown = new List<(string Title, string Text, Action Opened)>();
        Notices.Show = shown.Add;
        Say("Too early", "a");
        World.ChangePause(true);
        Say("The lanterns are lit", "b");
        Say("The lanterns are lit", "b");
        Assert.Equal(["The lanterns are lit", "The lanterns are lit"], shown.Select(static notice => notice.Text));
        World.ChangePause(false);
        JXGameManager.Instance!.DisableBlobSaveAndCloudSync(); // it makes room for the other one
        shown[0].Opened();
        Host.Run(5);
        for (var i = 0; i < 2; i++)
        {
            JXGameManager.Reload();
            AwaitGame();
            Host.Run(5);
            Assert.Equal(gold + 5, Gold);
            shown[1].Opened();
            Host.Run(5);
            Assert.Equal(gold + 5, Gold);
        }

        void Say(string text, string key)
        {
            var isHeard = false;
            void Hear(JsonMap call) => isHeard = true;
            OrvanePushNotification.OnPushNotificationReceived += Hear;
            new BeaconService(Packages.ServicesInternal!.Client!).PublishToApp(
                "pn", Json.Serialize(new JsonMap { ["text"] = text, ["sendkey"] = key, ["Rewards"] = "Reward_Inv_Gold-5" }));
            Await(() => isHeard);
            OrvanePushNotification.OnPushNotificationReceived -= Hear;
            OrvaneLocalNotifications.ShowDue();
        }
    }

    [Fact]
    public void OneSpeaksForAllThatFollowSoon()
    {
        Start("one");
        var noon = Now;
        foreach (var (item, wait) in ((string, int)[])[("powerup_taffyshower", 100), ("powerup_crossbeam", 700), ("powerup_surprisebox", 1300)])
            Reminders.AddLocalNotification(
                NotificationSubtype.Craft, 1, item, item, noon + wait, NotificationAggregation.CraftReady, item, item, NotificationType.Other, false);
        var counted = new List<(string, long)>();
        OnLocalNotificationScheduled += (_, about, time) => counted.Add((about, time));
        World.ChangePause(true);
        Host.Run(1);
        Assert.Equal([("powerup_taffyshower powerup_crossbeam powerup_surprisebox", noon + 1300)], counted);
        var reminder = Assert.Single(OrvaneLocalNotifications.Waiting);
        Assert.Equal(
            ($"{noon + 1300}", "powerup_taffyshower powerup_crossbeam powerup_surprisebox", "Ready: toffee showers, crossed rakes and more."),
            (reminder.firedateunixts, reminder.userInfo["trackData"], reminder.alertBody));
        World.ChangePause(false);
        Assert.True(Reminders.HasLocalNotification(NotificationSubtype.Craft, "powerup_crossbeam"));
    }

    [Fact]
    public void WhoHasLostALifeIsToldWhenAllAreBack()
    {
        Start("one");
        Assert.False(Has("Lives_All"));
        GameLivesManager.Instance!.LoseLife();
        Assert.True(Has("Lives_All"));
        GameLivesManager.Instance!.AddLives(1);
        Assert.False(Has("Lives_All"));
    }

    private static bool Has(string id) => Reminders.HasLocalNotification(NotificationSubtype.Others, id);

    private void Add(string id, int seconds) =>
        Reminders.AddLocalNotification(
            NotificationSubtype.Others, 2, id, id, Now + seconds, NotificationAggregation.None, "", "", NotificationType.Other, false);
}

using CoreRack;
using Orvane.Core.JsonUtil;
using Orvane.Publishing;
using Stage;
using Xunit;

namespace Tests;

/// <summary>What whoever hosts the game reads of the moments in it. A new case first names what it sends as a fault.</summary>
public class SentCountTests : HomeTest
{
    private static readonly DateTimeOffset _now = new(2026, 5, 7, 12, 0, 0, TimeSpan.Zero);

    private static readonly Case[] _cases =
    [
        new("the fair is looked at from outside", static () => Dialogs.Open(new GoldenTicketMainDialog()),
            "dialog golden_ticket_manager view golden_ticket_manager 0 0 = 1",
            "dialog golden_ticket_manager click_close golden_ticket_manager 0 0 = 1"),
        new("a stall is won", static () =>
        {
            JXInventoryManager.Instance!.Credit(GoldenTicketManager.CostItem, 1, "test");
            Fair.ChargeTickets(1);
            ((ILevelLives)Fair).GiveBack(Fair.GetLastUnlockedLevel()!.name!);
        },
            "gt_level_issue_track {fair} 1 4 = 1"),
        new("lives for the fair are bought", static () =>
        {
            ((ILevelLives)Fair).Spend(Fair.GetLastUnlockedLevel()!.name!);
            JXInventoryManager.Instance!.Credit(GameProtoDatabase.GetHardCostCurrencyName(), 100, "test");
            Fair.BuyLives();
        },
            "golden_life earn game_grant purchase = 1"),
        new("a player's friends are looked at", static () => Dialogs.Open(PlayersFriendsView.Example),
            "dialog player_friend_dialog view = 1", "dialog player_friend_dialog click_close = 1"),
        new("the kites are looked at", static () => Dialogs.Open(new LeaguesMainDialog(LeaguesEventFeatureManager.Instance!)),
            "leagues main_ui view 0 30 {hill} = 1", "leagues main_ui click_close 0 30 {hill} = 1"),
        new("the package for the wind is looked at", static () => Dialogs.Open(new LeaguesBundleDialog()),
            "leagues leagues_bundle view everything for the wind = 1", "leagues leagues_bundle click_close everything for the wind = 1"),
        new("the paper is read", static () => ((IEventAtHome)DailyLevelManager.Instance!).OpenFromHome(),
            "dialog dailylevel_start view hud 0 = 1", "dialog dailylevel_start click_close hud 0 = 1"),
        new("the season is explained", static () => EventManager.GetEventManagerStatic<BattlePassEventManager>()!.ShowEventInfoDialog(),
            "dialog battlepass_motd view = 1", "dialog battlepass_motd click_close = 1"),
        new("the week's cook is thanked", static () => Dialogs.Open(SquadRaceEndDialog.Example), "squad hero_of_the_week 7 = 1"),
        new("the terms are read", static () => WebViewDialog.Open("terms", "settings"),
            "dialog settings web_view view settings = 1", "dialog settings web_view click_close settings = 1"),
        new("a helper comes for a clip", static () => PrelevelPowerupManager.Instance!.TakeAlong(RackBonuses.BOOST_PRELEVEL_PLUS3),
            "w2e pre_level_powerup video_reward_grant prelevel_plus3 0 0 = 1"),
        new("the question for reminders is put off", static () => Dialogs.Open(PushNotifDialog.Example),
            "dialog push_notif_permission_pre_prompt view after_level_attempt 25 = 1",
            "dialog push_notif_permission_pre_prompt click_remindmelater after_level_attempt 25 = 1"),
    ];

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    private static GoldenTicketManager Fair => GoldenTicketManager.Instance!;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void EachMomentIsSentOnce()
    {
        UserFolder.Path = _folder;
        WallClock.Provider = new FixedTime { Now = _now };
        GoHome(6, SocketManager.SOCKET_ZONE_1);
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(25);
        Until(static () => GlobalHelper.IsOnline);
        EventSteps.Begin([.. JXProtoDatabase.GetDataByType<ProtoEventInstance>(false)!.Keys]);
        foreach (var kind in EventManager.Instance!.GetAllEventManagers()) kind.GetState()?.StartEventIfEligible();
        Host.Run(60);
        foreach (var one in _cases)
        {
            CloseSheets();
            one.Moment();
            Host.Run(150);
            if (JXUIManager.Instance!.GetOpenDialogsCount() > 0) Press(Key.Escape);
            Host.Run(60);
        }

        var (fair, hill) = (Fair.GetRegionData()!.id, LeaguesEventFeatureManager.Instance!.LeaderboardHelper.LeaderbaordTierString);
        Packages.Track!.BatchedService!.SendImmediately();
        Tick(10);
        StartAfresh();
        using var publisher = new Publisher(Path.Combine(_folder, "publisher.db"), static () => DateTime.UtcNow);
        var sent = publisher.Database.Rows("SELECT record FROM events WHERE name = 'count'", static row => row.GetString(0)).ToLookup(Read);
        string[] faults = [.. from one in _cases
            from text in one.Sends
            let wanted = text.Replace("{fair}", fair).Replace("{hill}", hill)
            where sent[wanted].Count() != 1
            let like = sent.Select(static found => found.Key).Where(found => found.StartsWith(wanted.Split(' ')[0] + ' ', StringComparison.Ordinal))
            select $"{one.When}: {sent[wanted].Count()} times {wanted}. There are: {string.Join(", ", like)}"];
        Assert.True(faults.Length == 0, string.Join(Environment.NewLine, faults));
    }

    private static string Read(string written)
    {
        var record = (JsonMap)Json.Deserialize(written)!;
        string[] headings = ["counter", "kingdom", "phylum", "class", "family", "genus", "milestone"];
        var texts = headings.Select(heading => record.GetValueOrDefault(heading) as string).Where(static text => !string.IsNullOrEmpty(text));
        return $"{string.Join(' ', texts)} = {record["value"]}";
    }

    /// <param name="Moment">If a sheet opens, Escape closes it.</param>
    /// <param name="Sends">Each heading that isn't empty, and the value.</param>
    private sealed record Case(string When, Action Moment, params string[] Sends);
}

using Xunit;

namespace Tests;

/// <summary>All events at once, each with the first sheet that it shows to who takes part.</summary>
public class PressedEventsTests : PressTest
{
    private const string Room = "socketZone_02";

    private static GoldenTicketManager Fair => GoldenTicketManager.Instance!;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhateverCanBePressedLeadsSomewhere(bool isOnMap)
    {
        JXEngineNotifications.UserBlobLoaded += static () =>
        {
            foreach (var (setting, value) in ((string, string)[])[
                ("choose_adventure_start_time", $"{DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 100}"), ("choose_adventure_duration", "86400"),
                ("choco_champs_experiment_enabled", "1")])
                JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>(setting)!.stringValue = value;
        };
        GoHome(18, Room);
        FullestHomeTests.Fill();
        foreach (var lesson in JXQuestManager.Instance!.GetAllQuests()
            .FindAll(static quest => quest.id!.StartsWith(GoldenTicketManager.GOLDENTICKET_FTUE_ID, StringComparison.Ordinal)))
            JXQuestManager.Instance.CompleteQuestForStarSink(lesson);
        Until(static () => Fair.ActiveTimeframe != null);
        (string, Action)[] places =
        [
            .. EventsAtHome.All.Select(static one => (one.TitleKey, (Action)one.OpenFromHome)),
            ("the street", Enter),
        ];
        PressEach(places, isOnMap, Room, "Close",
            "Free", // hasn't grown yet, and shakes its leaf
            "Stall", // another one's turn, which that one shows
            "Shut"); // first Pikko wants an answer
    }

    private static void Enter()
    {
        if (Fair.RushHelper.ActiveRush == null) Fair.ChargeTickets(1);
        Fair.EnterEventRegion();
    }
}

using Stage;

namespace Gallery;

/// <summary>
/// The rooms of the game with everybody who lives there, as a player sees them who has bought so many things: Home-0 is the first evening, Home-12 a
/// kitchen half done. When all is bought, each room has a scene of its own: Home-terrace. They want a new --folder.
/// </summary>
[TemplateBook]
internal static class Homes
{
    public static void Register()
    {
        var all = RoomPlan.All.Sum(static room => room.Spots.Length);
        for (var things = 0; things < all; things++) Add("Home-" + things, things, null);
        foreach (var room in RoomPlan.All) Add("Home-" + room.Name, all, room.ZoneId);
        Add("Home-suitcase", 9, "socketZone_02"); // its levels are won
    }

    private static void Add(string name, int things, string? zone) => Scenes.Add(name, () => Open(things, zone, () =>
    {
        if (!name.EndsWith("suitcase", StringComparison.Ordinal)) return;
        foreach (var level in FactoryRevealManager.GetFactoryRevealRegion("suitcase")!.levels!) GameProgressManager.Instance!.AddLevelData(level, 3000, 1);
    }));

    /// <summary>Before the player goes home, something may be made ready.</summary>
    internal static void Open(int things, string? zone, Action prepare)
    {
        FirstTimeIntro.IsWanted = false;
        Preferences.Set(TosManager.SeenHere, 1);
        Scenes.Load(JXBootstrap.Scene);
        JXEngineNotifications.MainHudReady += () =>
        {
            prepare();
            GoHome(things, zone);
        };
    }

    private static void GoHome(int things, string? zone)
    {
        var ways = TransitionManager.Instance!;
        if (ways.IsRoomState) return;
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(Math.Min(30, things * 2 + 1));
        var sockets = SocketManager.Instance!;
        foreach (var socket in sockets.SocketData.Values.Take(things).ToArray())
        {
            JXInventoryManager.Instance!.Add("currency", GameProtoDatabase.GetSoftCostCurrencyName(), sockets.GetSocketCost(socket.id), "");
            sockets.BuySocket(socket.id);
            sockets.SetSocketDataItem(socket, socket.SocketItemsList![0].id, skipFtue: true);
        }

        foreach (var room in RoomPlan.All) ZoneEnd.SetSeen(room.ZoneId);
        if (things > 0) JXQuestManager.Instance!.CompleteQuestForStarSink(JXQuestManager.Instance.GetQuest("FTUE_V1_LVL_INTRO_FACTORY")); // the first visit
        sockets.LastZoneId = zone ?? sockets.GetLastUnlockedZone() ?? "";
        ways.CallLater(1, () => ways.TransitionToRoom());
    }
}

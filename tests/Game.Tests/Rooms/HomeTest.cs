using Stage;

namespace Tests;

/// <summary>The whole game, at home: the player has bought so many things and stands in one of the rooms.</summary>
public abstract class HomeTest : GameTest
{
    protected static void GoHome(int things, string zone)
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(Math.Min(30, 2 * things + 1));
        foreach (var socket in SocketManager.Instance!.SocketData.Values.ToArray())
        {
            if (things == 0) break;
            Buy(socket);
            if (!socket.suppressMarket) things--; // what can't be chosen comes along
        }

        foreach (var room in RoomPlan.All) ZoneEnd.SetSeen(room.ZoneId);
        var quests = JXQuestManager.Instance!;
        string[] lessons = ["FTUE_V1_LVL_INTRO_FACTORY", SugarMachineManager.FTUE_ID, "FTUE_OrderBoard", GoldenTicketManager.GOLDENTICKET_FTUE_ID];
        // They are long past.
        foreach (var lesson in quests.GetAllQuests().FindAll(quest => lessons.Contains(quest.id) || SpokenLessons.IsOne(quest)))
            quests.CompleteQuestForStarSink(lesson);
        StarterPackHelper.FirstSurface(); // so that it doesn't come now
        KeepTasksClosed();
        var member = MarzelMatch.Subscription.SubscriptionManager.Instance!;
        member.RestoreFromBlobData(new JsonMap { ["sd"] = (int)(member.DayClock / JXTime.SECONDS_IN_A_DAY), ["hsid"] = true }); // today's offer has been seen
        ProgressiveRewardsManager.Instance!.RestoreFromBlobData([]); // no gift boxes yet, and today's paper has been read
        DailyLevelManager.Instance!.RestoreFromBlobData(
            new JsonMap { ["DailyLevelLastRead"] = DailyLevelManager.Instance.LeaderboardHelper.Board!.StartTimestamp });
        SocketManager.Instance.LastZoneId = zone;
        TransitionManager.Instance!.TransitionToRoom();
        Until(() => RoomEntityManager.Intialized);
        Host.Run(120);
    }

    /// <summary>Whatever is open or wants to be; he stands in the room.</summary>
    protected static void CloseSheets()
    {
        for (var quiet = 0; quiet < 2; quiet++)
        {
            if (JXUIManager.Instance!.GetOpenDialogsCount() > 0 || JXGameStateManager.Instance!.CurrentState is not RoomState) quiet = 0;
            JXUIManager.Instance.ForceCloseAllDialogs();
            while (JXGameStateManager.Instance!.CurrentState is { } state and not RoomState) JXGameStateManager.Instance.PopGameState(state);
            Host.Run(60);
        }

        ByItself.Take();
    }

    /// <summary>In its first design.</summary>
    protected static void Buy(ProtoSocket socket)
    {
        JXInventoryManager.Instance!.Add("currency", GameProtoDatabase.GetSoftCostCurrencyName(), socket.costAmount, "");
        SocketManager.Instance!.BuySocket(socket.id);
        SocketManager.Instance.SetSocketDataItem(socket, socket.SocketItemsList![0].id, skipFtue: true);
    }
}

using System.Collections;

/// <summary>The first time that a spot is furnished is a moment of its own, and a lesson may tell of it.</summary>
public partial class SocketManager
{
    private const string InfoQuest = "FTUE_InfoDialog";
    private const int LastInfoZone = 2;

    private readonly RoutineHandle _infoQuestRoutine = new();

    /// <summary>Is it that moment? It happens once; then the spot counts as done. There may be a lesson for it.</summary>
    public bool GetSocketProgressionFtue(ProtoSocket socket, bool isPurchase, out string ftueId)
    {
        ftueId = "";
        if (socket.noArt
            || socket.SocketState == ProtoSocket.ESocketState.ActiveFtueComplete
            || isPurchase && socket is { keystoneSocket: false, suppressMarket: false })
            return false;
        ftueId = socket.ftueId ?? "";
        if (socket.CheckActive(false)) socket.SetState(ProtoSocket.ESocketState.ActiveFtueComplete, false);
        return true;
    }

    /// <summary>Begins a lesson anew; false when there is none of that name.</summary>
    public bool PlayFtue(string? ftueId, bool checkInfoQuest)
    {
        if (JXQuestManager.Instance.OrNull() is not { } quests || !quests.Replay(ftueId)) return false;
        if (checkInfoQuest) CheckInfoQuest(quests.GetQuest(ftueId)!);
        return true;
    }

    /// <summary>Who has spent his stars and can't afford the next spot is told once how to get more.</summary>
    public void CheckInfoQuest(ProtoQuest protoQuest)
    {
        if (GetLastUnlockedZoneDataWithProtoData() is not { zoneNumber: <= LastInfoZone }
            || JXQuestManager.Instance.OrNull()?.GetQuest(InfoQuest) is not { IsComplete: false } info)
            return;
        _infoQuestRoutine.Start(TellAfter(protoQuest, info), this);
    }

    private IEnumerator TellAfter(ProtoQuest quest, ProtoQuest info)
    {
        while (quest.IsIdle) yield return null;
        while (!quest.IsComplete) yield return null;
        while (FTUEManager.AnyFTUEActive) yield return null;
        if (DecrementedStar) JXQuestManager.Instance.OrNull()?.StartQuest(info, null);
    }
}

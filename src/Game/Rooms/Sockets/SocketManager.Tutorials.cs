/// <summary>The first time that a spot is furnished is a moment of its own.</summary>
public partial class SocketManager
{
    /// <summary>Is it that moment? It happens once; then the spot counts as done. There may be a tutorial for it.</summary>
    public bool GetSocketProgressionFtue(ProtoSocket socket, bool isPurchase, out string ftueId)
    {
        ftueId = "";
        if (socket.noArt || socket.SocketState == ProtoSocket.ESocketState.ActiveFtueComplete || isPurchase && socket is { keystoneSocket: false, suppressMarket: false }) return false;
        ftueId = socket.ftueId ?? "";
        if (socket.CheckActive(false)) socket.SetState(ProtoSocket.ESocketState.ActiveFtueComplete, false);
        return true;
    }

    /// <summary>False when there is no such tutorial.</summary>
    public bool PlayFtue(string? ftueId, bool checkInfoQuest) => JXQuestManager.Instance.OrNull()?.Replay(ftueId) == true;
}

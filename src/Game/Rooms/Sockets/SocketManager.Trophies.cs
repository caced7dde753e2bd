/// <summary>Trophies: things that a spot doesn't sell, and that the player is told about when he gets one.</summary>
public partial class SocketManager
{
    public void ClearNewKeystoneItems() => _newKeystoneItems.Clear();

    /// <summary>Tells the player about a new trophy as soon as he is in a room and nothing else is open.</summary>
    public void CheckAndShowKeystoneDialog() { }
}

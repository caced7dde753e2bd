/// <summary>Without an id any spot may have changed.</summary>
public sealed class SocketChangedEventArgs(string? socketId) : EventArgs
{
    public string? SocketId { get; } = socketId;
}

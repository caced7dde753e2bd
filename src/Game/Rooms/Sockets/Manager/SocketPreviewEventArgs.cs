public sealed class SocketPreviewEventArgs(string? socketId, ProtoSocketItem? socketItem, bool previewStarted) : EventArgs
{
    public string? SocketId { get; } = socketId;
    public ProtoSocketItem? SocketItem { get; } = socketItem;
    public bool PreviewStarted { get; } = previewStarted;
}

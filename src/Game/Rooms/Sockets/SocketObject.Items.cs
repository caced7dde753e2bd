/// <summary>The thing that stands here.</summary>
public partial class SocketObject
{
    public void OnSocketChanged(string? changedSocketId) => UpdateVisibleState(false);

    public void OnSocketPurchased(string? changedSocketId) { }

    public void OnSocketPreview(string? changedSocketId, ProtoSocketItem? changedItem, bool previewStarted) { }

    public void SetCameraFocusToCompleteOffset() { }
}

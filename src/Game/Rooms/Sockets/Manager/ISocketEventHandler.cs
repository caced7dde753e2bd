/// <summary>What a spot's object hears before everybody else.</summary>
public interface ISocketEventHandler
{
    void OnSocketChanged(string? changedSocketId);
    void OnSocketPurchased(string? changedSocketId);
    void OnSocketPreview(string? changedSocketId, ProtoSocketItem? changedItem, bool previewStarted);
}

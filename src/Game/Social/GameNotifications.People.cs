public static partial class GameNotifications
{
    /// <summary>The player has another name, picture or sticker: whoever has told it to others tells it anew.</summary>
    public static event Action? PlayerFaceChanged;
    public static void RaisePlayerFaceChanged() => PlayerFaceChanged.Tell();
}

namespace CoreRack;

/// <summary>Shows that friends have sent moves.</summary>
public sealed class SendMovesFeature : RackPart
{
    public SceneObject? SendMovesAnimation;

    public void EnableSendMoves() => Show(true);

    protected override void OnEnabled()
    {
        Notifications.SentMovesAvailable += EnableSendMoves;
        Show(false);
    }

    protected override void OnDisabled() => Notifications.SentMovesAvailable -= EnableSendMoves;

    private void Show(bool isShown)
    {
        if (SendMovesAnimation.Exists()) SendMovesAnimation.IsActive = isShown;
    }
}

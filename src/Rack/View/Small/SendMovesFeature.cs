namespace CoreRack;

/// <summary>Shows that friends have sent moves.</summary>
public sealed class SendMovesFeature : Component
{
    public SceneObject? SendMovesAnimation;

    public void EnableSendMoves() => Show(true);

    protected override void OnEnabled()
    {
        RackNotifications.SentMovesAvailable += EnableSendMoves;
        Show(false);
    }

    protected override void OnDisabled() => RackNotifications.SentMovesAvailable -= EnableSendMoves;

    private void Show(bool isShown)
    {
        if (SendMovesAnimation.Exists()) SendMovesAnimation.IsActive = isShown;
    }
}

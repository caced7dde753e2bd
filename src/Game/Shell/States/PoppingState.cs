/// <summary>Leaves as soon as the board lets go of the player's input, and makes way for the state below.</summary>
public class PoppingState : JXGameState
{
    private bool _isActive;

    public override void OnEnterState()
    {
        base.OnEnterState();
        _isActive = true;
    }

    public override void OnExitState()
    {
        base.OnExitState();
        _isActive = false;
    }

    protected override void OnFrame()
    {
        if (_isActive && GameSession.RackView.OrNull() is not { IsInputBlocked: true }) JXGameStateManager.Instance.OrNull()?.PopGameState();
    }
}

/// <summary>Stands in a row of things that come by themselves, and opens the message when it is its turn.</summary>
public class MOTDTransitionState : JXGameState
{
    public override void OnEnterState()
    {
        base.OnEnterState();
        StartState();
    }

    protected virtual void StartState()
    {
        JXGameStateManager.Instance.OrNull()?.PopGameState();
        MOTDState.Open();
    }
}

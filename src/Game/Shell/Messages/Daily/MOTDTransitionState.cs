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
        JXGlobals.GetManager<JXGameStateManager>()?.PopGameState();
        MOTDState.Open();
    }
}

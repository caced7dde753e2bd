using System.Collections;

/// <summary>Holds back the state below it while a whole screen lies over the map.</summary>
public class WaitForUIState : JXGameState
{
    private UIStateManager? _uiStateMan;

    public override void OnEnterState()
    {
        base.OnEnterState();
        _uiStateMan = UIStateManager.Instance;
        if (_uiStateMan.Exists()) StartRoutine(WaitForScreen());
        else Leave();
    }

    private IEnumerator WaitForScreen()
    {
        while (true)
        {
            if (_uiStateMan.OrNull()?.CurrentState is DefaultUIState) Leave();
            yield return Wait.Seconds(1);
        }
    }
}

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
        else JXGameStateManager.Instance.OrNull()?.PopGameState(this);
    }

    private IEnumerator WaitForScreen()
    {
        while (true)
        {
            if (_uiStateMan.OrNull()?.CurrentState is DefaultUIState) JXGameStateManager.Instance.OrNull()?.PopGameState(this); // not what covers it
            yield return Wait.Seconds(1);
        }
    }
}

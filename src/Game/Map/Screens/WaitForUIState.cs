using System.Collections;

/// <summary>Holds back the state below it while a whole screen lies over the map.</summary>
public class WaitForUIState : JXGameState
{
    private UIStateManager? _uiStateMan;

    public override void OnEnterState()
    {
        base.OnEnterState();
        _uiStateMan = JXGlobals.GetManager<UIStateManager>();
        if (_uiStateMan.Exists()) StartRoutine(WaitForScreen());
        else JXGlobals.GetManager<JXGameStateManager>()?.PopGameState(this);
    }

    private IEnumerator WaitForScreen()
    {
        while (true)
        {
            if (_uiStateMan.OrNull()?.CurrentState is DefaultUIState) JXGlobals.GetManager<JXGameStateManager>()?.PopGameState(this); // not what covers it
            yield return Wait.Seconds(1);
        }
    }
}

using System.Collections;

/// <summary>Holds back what lies below it until the player is on the map, in a room or in the main menu, with no dialog open.</summary>
public class WaitForJXGameStateUIState : UIState
{
    private JXGameStateManager? _JXGameStateMan;

    public override void OnEnterState()
    {
        _scrimType = UIStateManager.eSpecialScrimType.eSST_None;
        base.OnEnterState();
        _JXGameStateMan = JXGameStateManager.Instance;
        if (_JXGameStateMan.Exists()) StartRoutine(WaitForPlace());
        else Manager.OrNull()?.PopUIState();
    }

    public override void CloseDialog(string result)
    {
        if (!_dialog.Exists()) return;
        _dialog._result = result;
        _dialog.CloseDialog();
    }

    private IEnumerator WaitForPlace()
    {
        do yield return null;
        while (JXUIManager.Instance.OrNull() is { ActiveDialogCount: > 0 }
            || _JXGameStateMan.OrNull()?.CurrentState is not (MapState or RoomState or MainMenuState));
        Manager.OrNull()?.PopUIState();
    }
}

using System.Collections;

/// <summary>Holds back the state below it while any dialog is open.</summary>
public class WaitForNoDialogsState : JXGameState
{
    public override void OnEnterState() => StartRoutine(WaitForScreen());

    public override void OnExitState() => StopRoutines();

    private static IEnumerator WaitForScreen()
    {
        do yield return null;
        while (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() != false);
        JXGameStateManager.Instance.OrNull()?.PopGameState();
    }
}

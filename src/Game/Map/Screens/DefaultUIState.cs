/// <summary>The bottom of the stack: no screen is open.</summary>
public class DefaultUIState : UIState
{
    public override void OnEnterState() => JXStateTracker.Pop(JXStateTracker.State.CollectionsMenu);

    public override void OnExitState() { }

    public override void CloseDialog(string result) { }
}

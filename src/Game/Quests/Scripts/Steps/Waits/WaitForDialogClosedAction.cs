/// <summary>Until the dialog of that name is neither open nor about to open.</summary>
public sealed class WaitForDialogClosedAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start() => Update();

    public override void Update() => Complete(JXUIManager.Instance.OrNull()?.IsDialogOpenOrQueued(GetText(1), true) != true);
}

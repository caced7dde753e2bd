/// <summary>
/// Until no dialog and no whole screen is open; with "1", those that are closing don't count. Cards that pop up count until the last of them is done.
/// </summary>
public sealed class WaitForAllDialogsClosedAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start() => Update();

    public override void Update() => Complete(DialogManager.Instance.OrNull()?.AnyQueuedDialogs(GetBool(1)) != true
        && InterstitialManager.Instance.OrNull() is not { InterstitialsActive: true });
}

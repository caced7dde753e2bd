/// <summary>A helper is new; the sheet waits until no whole screen covers the game.</summary>
public sealed class ShowPowerupUnlockedDialog(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update()
    {
        if (UIStateManager.Instance.OrNull() is { CurrentState: not (null or DefaultUIState) }) return;
        Dialogs.Open(new PowerupUnlockedDialog(GetText(1).Trim()));
        Complete();
    }
}

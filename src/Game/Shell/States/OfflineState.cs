/// <summary>Says that there is no connection, with the HUD out of the way.</summary>
public class OfflineState : DialogFlowState
{
    public override void OnEnterState()
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        base.OnEnterState();
    }

    protected override ModalDialog? Open() => ModalDialog.DoModal<OfflineDialog>();

    protected override void OnDialogGone() => HUDTween.RaiseReset(HUDTweenType.disperse);
}

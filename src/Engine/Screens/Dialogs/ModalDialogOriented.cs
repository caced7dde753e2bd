/// <summary>A dialog that its screen closes and opens anew when the window has turned.</summary>
public class ModalDialogOriented : ModalDialog
{
    public interface Delegate
    {
        void ModalDialogDidSwitchOrientation(ModalDialogOriented dlg);

        void ModalDialogDidClose(ModalDialogOriented dlg, string? result);
    }

    public Delegate? OrientationChangedDelegate;

    private bool _currentlySwitchingOrientations;

    public override void Setup(object?[] setupArgs)
    {
        AddCloseDelegate();
        _currentlySwitchingOrientations = false;
    }

    public override void OnClose()
    {
        if (_currentlySwitchingOrientations)
        {
            OrientationChangedDelegate?.ModalDialogDidSwitchOrientation(this);
            return;
        }

        base.OnClose();
        OrientationChangedDelegate?.ModalDialogDidClose(this, Result);
    }

    public virtual void WillSwitchOrientation()
    {
        _currentlySwitchingOrientations = true;
        JXUIManager.Instance.OrNull()?.CloseDialog(Object, true);
    }
}

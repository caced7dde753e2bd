/// <summary>Closes a dialog when its object is clicked: what lies around the dialog's own widgets.</summary>
public class JXDismissDialogOnTap : Component, IWidgetEvents
{
    public SceneObject? Dialog;
    public JXDialog? JXDialog;

    /// <summary>A click that was also a drag doesn't count.</summary>
    public bool isStrict;

    private bool isNeutralized;

    public void OnDrag(Vector2 delta) => isNeutralized = true;

    public void OnClick()
    {
        if (!Dialog.Exists()) return;
        if (!isStrict || !isNeutralized)
        {
            JXDialog.OrNull()?.OnDismissOnTap();
            JXUIManager.Instance.OrNull()?.CloseDialog(Dialog, true);
        }

        isNeutralized = false;
    }
}

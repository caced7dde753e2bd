/// <summary>Gives its dialog's answer and closes it.</summary>
public class ButtonModalDialogResult : JXButtonCloseDialog, IHardwareBackButtonHandler
{
    public string Result = "";

    /// <summary>Escape presses it.</summary>
    public bool HardwareBackButton;

    /// <summary>Not while the first steps are shown.</summary>
    public bool FTUEDisablesHardwareBackButton = true;

    public string Phylum = "";
    public string pressSound = "";

    public override void PerformAction()
    {
        if (pressSound != "") JXEngineNotifications.RaiseAudio(pressSound);
        var dialog = Object.GetAbove<ModalDialog>();
        if (dialog.Exists())
        {
            dialog.Result = Result;
            Count(dialog);
        }

        base.PerformAction();
        if (dialog.Exists()) dialog.Clicked = true;
    }

    public virtual void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (!HardwareBackButton || !Object.IsActiveInScene) return;
        if (FTUEDisablesHardwareBackButton && FTUEManager.IsFTUEActive) return;
        flags.BackButtonEnabled = false;
        PerformAction();
    }

    private void Count(ModalDialog dialog)
    {
        if (dialog.Kingdom == "") return;
        if (Phylum == "") Phylum = Object.Name.ToLowerInvariant();
        StatManager.TrackCount(dialog.Counter, dialog.Kingdom, Phylum, dialog.ClassValue, dialog.Family, dialog.Genus, dialog.Milestone, dialog.Val);
    }
}

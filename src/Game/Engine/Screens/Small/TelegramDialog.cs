/// <summary>The letter with which the story begins.</summary>
public class TelegramDialog : ModalDialog
{
    private const string ReadMilestone = "06_ftue_step_telegram";

    public void OnDialogClosing() => StatManager.TrackMilestone(ReadMilestone + "_tap", "1");

    /// <summary>The letter folds itself up, and the map's camera begins to move.</summary>
    public void StartCloseAnim()
    {
        Get<JXDialog>()?.animator.OrNull()?.SetTrigger(JXDialog.ANIMATOR_OUTRO_ID);
        foreach (var camera in Camera.All)
            if (camera.Object.Name == "MapCamera" && camera.Get<Animator>() is { } animator) animator.IsEnabled = true;
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
    }

    protected override void OnCreated() => StatManager.TrackMilestone(ReadMilestone, "1");
}

/*
 * Shows the opening letter and counts how far the player gets with it. One milestone is sent on
 * creation, a second with "_tap" added when OnDialogClosing is called. The button starts the outro
 * and the map camera's animation, then has the dialog closed.
 */
using static Stage.Ui;

/// <summary>The letter with which the story begins.</summary>
public class TelegramDialog : ModalDialog, IHasLayout
{
    private const string ReadMilestone = "06_ftue_step_telegram";

    public Element Layout() => Dialog("rose", QLoc.T("Dialogs", "Telegram_Title"), Column(
        18, Space(460, 10), Icon("letter-open", 110), Text(QLoc.T("Dialogs", "Telegram_Body")),
        Button("green", QLoc.T("Dialogs", "Telegram_Go"), 220, 64).OnEnter().OnClick(StartCloseAnim)), 620, canClose: false);

    public void OnDialogClosing() => StatManager.TrackMilestone(ReadMilestone + "_tap", "1");

    /// <summary>The letter folds itself up, and the map's camera begins to move.</summary>
    public void StartCloseAnim()
    {
        Get<JXDialog>()?.animator.OrNull()?.SetTrigger(JXDialog.ANIMATOR_OUTRO_ID);
        // The camera is found by its object's name, so renaming "MapCamera" would leave it still
        // without any error; the dialog closes either way.
        foreach (var camera in Camera.All)
            if (camera.Object.Name == "MapCamera" && camera.Get<Animator>() is { } animator) animator.IsEnabled = true;
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
    }

    protected override void OnCreated() => StatManager.TrackMilestone(ReadMilestone, "1");
}

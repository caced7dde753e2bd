using static Stage.Ui;

/// <summary>The letter with which the story begins.</summary>
public class TelegramDialog : ModalDialog, IHasLayout
{
    private const string ReadMilestone = "06_ftue_step_telegram";

    public Element Layout() => Notice(
        "rose", Say("Telegram_Title"), Icon("letter-open", 110), Text(Say("Telegram_Body")),
        Button("green", Say("Telegram_Go"), 220, 64).OnEnter().OnClick(StartCloseAnim));

    public void OnDialogClosing() => StatManager.TrackMilestone(ReadMilestone + "_tap", "1");

    /// <summary>The letter folds itself up, and the map's camera begins to move.</summary>
    public void StartCloseAnim()
    {
        Get<JXDialog>()?.animator.OrNull()?.SetTrigger(JXDialog.ANIMATOR_OUTRO_ID);
        foreach (var camera in Camera.All)
            if (camera.Object.Name == "MapCamera" && camera.Get<Animator>() is { } animator) animator.IsEnabled = true;
        Dialogs.Close(this);
    }

    protected override void OnCreated() => StatManager.TrackMilestone(ReadMilestone, "1");
}

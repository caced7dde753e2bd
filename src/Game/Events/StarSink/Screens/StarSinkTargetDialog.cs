/*
 * Tells the player which workshop level was promised and what it brings; nothing is granted here.
 * The button closes the sheet and leads on to the order board.
 */
using static Stage.Ui;

/// <summary>The house is done, the order board isn't: something waits for whoever brings the workshop to that level.</summary>
public sealed class StarSinkTargetDialog(int level, List<GameReward> rewards) : ModalDialog, IHasLayout
{
    public static StarSinkTargetDialog Example => new(5, []);

    public Element Layout() => Notice(
        "gold", Say("SS_Target_Title"), Icon("star-jar-3", 150),
        Text(Say("SS_Target_Body", "level", level), TextStyle.Lead).Sized(460),
        Row(24).Do(row => rewards.ForEach(reward => reward.SpawnRewardObject(row, true))),
        Button("green", Say("OB_Start"), 240, 76).OnEnter().OnClick(OnClickOkay))
        .CanClose();

    public override void OnClose()
    {
        base.OnClose();
        // OpenWithPictures has set the timestamp on opening; setting it again lets the cooldown
        // run from when the sheet is left.
        StarSinkManager.Instance.OrNull()?.UpdateLastShownDialogTimestamp();
    }

    private void OnClickOkay()
    {
        StarSinkManager.Instance.OrNull()?.Count("ui_nav", "click_letsgo");
        Dialogs.Close(this);
        OrderBoardProgressManager.Instance.OrNull()?.ShowEventMainDialog("star_sink");
    }
}

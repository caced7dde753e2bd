/*
 * Offers one button that opens the rating page through RateGameUtil.RateGame.
 */
using static Stage.Ui;

/// <summary>Leads a player who likes it here to where he can say so.</summary>
public sealed class RateThisGamePanel : ModalDialog, IHasLayout
{
    private const float SecondsOfNotice = 5;

    public Element Layout() => Notice(
        "rose",
        Say("Rate_Title"), Icon("marzel", 150),
        Text(Say("Rate_Body")).Sized(450, 64),
        Button("green", Say("Rate_Go"), 240, 72).Named("Rate").OnEnter().OnClick(OnRateGameButton))
        .CanClose();

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "rating_prompt_dialog", "view", "setting", "", "", 1);
    }

    private void OnRateGameButton()
    {
        // RateGame returns false when offline, before it opens the page or sets the flag; the
        // panel then stays open under a notice, so the player can try again.
        if (RateGameUtil.RateGame()) Dialogs.Close(this);
        else ToasterHelper.ShowMDSToaster(SecondsOfNotice);
    }
}

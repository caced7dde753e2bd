/*
 * Shows a question with two buttons, each bound to its own Answer. RateGameUtil.PreRateGame queues
 * it and acts on the result: Good leads to RateThisGamePanel, Bad to the feedback or the help, and
 * Close to nothing further.
 */
using static Stage.Ui;

/// <summary>Does the player like it here?</summary>
public sealed class PreRateThisGameDialog : ModalDialog, IAsks<PreRateThisGameDialog.Answer>, IHasLayout
{
    public enum Answer
    {
        /// <summary>He would rather not say.</summary>
        Close = 0,
        Good = 1,
        Bad = 2,
    }

    public Element Layout() => Notice("rose", Say("Rate_Ask"), Icon("marzel", 150), Row(
        16,
        Button("white", Say("Rate_Bad"), 190, 64).Named("Bad").Answers(Answer.Bad),
        Button("green", Say("Rate_Good"), 190, 64, "heart").Named("Good").Answers(Answer.Good)))
        .CanClose();

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "rating_pre_prompt_interstitial", "view", "setting", "1", "", 1);
    }
}

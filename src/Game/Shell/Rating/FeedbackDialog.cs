using Orvane.Core.JsonUtil;
using static Stage.Ui;

/// <summary>Who doesn't quite like it here says what would be better; the help gets it as a letter. The answer is whether there is one.</summary>
public sealed class FeedbackDialog(HelpDesk help, JsonMap about) : ModalDialog, IAsks<bool>, IHasLayout
{
    private const float Width = 700;

    public static FeedbackDialog Example => new(new HelpDesk(), []);

    public Element Layout() => Dialog("rose", Say("Feedback_Title"), Column(
        14, Space(0, 8), PageView.Marzel(Say("FeedbackDialog_DefaultText")),
        LetterBox.Layout(Width, 150).With<LetterBox>(letter =>
        {
            letter.SetUp(help, about);
            letter.Sent += _ => this.Answer(true);
        }),
        Text(HelpLetterDialog.WhereItGoes(), TextStyle.Note).Sized(Width)), 820).CanClose();

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "rating_feedback_dialog", "view", "", "", "", 1);
    }
}

/*
 * Builds the help button with a badge that stays hidden until a count is known. Each time the
 * button is enabled, Look reads the letters and shows the badge if any answer is unread; a failed
 * read leaves it as it was. HelpDesk.AnswersRead hides it again.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>Leads to the help. As long as there are answers that the player hasn't read, it says how many, and leads to them.</summary>
public sealed class HelpDeskButton : Component
{
    private SceneObject _news = null!;

    public static Element Layout() => Button("white", QLoc.T("Dialogs", "Help_Button"), 200, 46).Named("Help").Over(.96f, .04f, Badge(""))
        .Add<HelpDeskButton>(static way =>
        {
            way._news = way.Object.Find("Badge")!;
            way._news.IsActive = false;
            way.Object.Get<Button>()!.Clicked += way.Open;
        });

    protected override void OnEnabled()
    {
        HelpDesk.AnswersRead += Forget;
        StartRoutine(Look());
    }

    protected override void OnDisabled() => HelpDesk.AnswersRead -= Forget;

    private void Open()
    {
        // The badge decides where a click leads. The questions open when it is hidden, and also
        // when showConversation returns false.
        if (!_news.IsActive || !JXGameManager.showConversation()) JXGameManager.showFAQ();
    }

    private void Forget() => _news.IsActive = false;

    private IEnumerator Look()
    {
        if (!JXGameManager.IsHelpshiftEnabled) yield break;
        var call = JXGameManager.GetHelpshiftInstance().Read();
        yield return Wait.For(call);
        if (call is not { IsCompletedSuccessfully: true, Result: { } letters }) yield break;
        var count = HelpDesk.CountUnread(letters);
        _news.IsActive = count > 0;
        _news.GetBelow<Label>(true)!.Text = LocaleFormatter.formatNumber(count);
    }
}

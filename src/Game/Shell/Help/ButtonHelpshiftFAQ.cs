/// <summary>Closes its dialog and answers a question in its place.</summary>
public class ButtonHelpshiftFAQ : ButtonModalDialogResult
{
    /// <summary>The name of a page.</summary>
    public string FAQSection = "";

    public override void PerformAction()
    {
        base.PerformAction();
        JXGameManager.showSingleFAQ(FAQSection);
    }
}

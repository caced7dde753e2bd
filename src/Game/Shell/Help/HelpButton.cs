using static Stage.Ui;

/// <summary>A question mark beside something that not everybody knows: it opens the page about it, and the sheet below stays.</summary>
public static class HelpButton
{
    public static Element Layout(string page) =>
        Press("round-white", Mark("question", 22, TextStyle.Ink), 44).Named("Explain").OnClick(() => JXGameManager.showSingleFAQ(page));
}

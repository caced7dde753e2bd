using static Stage.Ui;

/// <summary>A question mark beside something that not everybody knows: it opens the page about it, and the sheet below stays.</summary>
public static class HelpButton
{
    public static Element Layout(string page, float size = 44) =>
        Press("round-white", Mark("question", size / 2, TextStyle.Ink), size).Named("Explain").OnClick(() => JXGameManager.showSingleFAQ(page));
}

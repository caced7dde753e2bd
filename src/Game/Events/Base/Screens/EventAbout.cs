using static Stage.Ui;

/// <summary>A sheet that explains something in one picture and one sentence, with three things to know.</summary>
public static class EventAbout
{
    private const float Words = 430;

    /// <param name="texts">How its texts begin: "CC_" has CC_Title, CC_Story and CC_Info1 to 3.</param>
    /// <param name="signs">A picture for each thing to know.</param>
    public static Element Layout(string ribbon, string texts, Element view, string[] signs, Element button) => Dialog(ribbon, Say(texts + "Title"), Column(0, Space(0, 26), Row(34, view,
        Column(16, [Line(Say(texts + "Story")).Sized(Words), .. signs.Select((sign, i) => Row(16, Icon(sign, 50).Sized(62, 52), Line(Say($"{texts}Info{i + 1}"))).Sized(Words, 54)), Space(0, 2), button]))), 900);

    private static string Say(string key) => QLoc.T("Dialogs", key);
}

using static Stage.Ui;

/// <summary>What the hill is about.</summary>
public sealed class AdventureEventInfoDialog : ModalDialog, IHasLayout
{
    public Element Layout() => About(Button("green", Say("OK"), 170, 60).OnEnter().Closes()).CanClose();

    /// <summary>The same sheet announces it; only its button leads somewhere.</summary>
    public static Element About(Element button) => Dialog("green", Say("CYOA_001_Title"), Column(0, Space(0, 26), Row(34,
        AdventureHillView.Layout(300, 380).With<AdventureHillView>(static hill => hill.Show([])).Over(.5f, 1, AdventureTimer.Layout(), 0, -4),
        Column(16, Line(Say("CYOA_001_Story")).Sized(430), Point("way-sign-brook", "CYOA_001_Info1"), Point("way-box", "CYOA_001_Info2"),
            Point("way-chest", "CYOA_001_Info3"), Space(0, 2), button))), 900);

    private static Element Point(string picture, string text) => Row(16, Icon(picture, 50).Sized(62, 52), Line(Say(text))).Sized(430, 54);
}

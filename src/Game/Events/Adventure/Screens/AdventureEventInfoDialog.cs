using static Stage.Ui;

/// <summary>What the hill is about.</summary>
public sealed class AdventureEventInfoDialog : ModalDialog, IHasLayout
{
    public Element Layout() => About(Button("green", Say("OK"), 170, 60).OnEnter().Answers("Close", countedAs: "close")).CanClose(countedAs: "close");

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        AdventureEventFeatureManager.Count(this, "cya_info");
    }

    /// <summary>The same sheet announces it; only its button leads somewhere.</summary>
    public static Element About(Element button) => EventAbout.Layout("green", "CYOA_001_",
        AdventureHillView.Layout(300, 380).With<AdventureHillView>(static hill => hill.Show([])).Over(.5f, 1, AdventureTimer.Layout(), 0, -4), ["way-sign-brook", "way-box", "way-chest"], button);
}

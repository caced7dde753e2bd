using static Stage.Ui;

/// <summary>The ways are open.</summary>
public sealed class AdventureEventIntroViewModelDialog : ModalDialog, IHasLayout
{
    public Element Layout() => EventAbout.Layout(
        "green",
        "CYOA_001_",
        AdventureHillView.Layout(EventAbout.ViewWidth, EventAbout.ViewHeight)
            .With<AdventureHillView>(static hill => hill.Show([]))
            .Over(.5f, 1, AdventureTimer.Layout(), 0, -4),
        ["way-sign-brook", "way-box", "way-chest"], Button("green", Say("CYOA_001_Start"), 260, 72).Named("Start").OnEnter().OnClick(LetsGoDialogButton))
        .CanClose(countedAs: "close");

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        this.CountAs("cya_announcement");
    }

    private void LetsGoDialogButton()
    {
        this.Count("click_lets_go");
        AdventureEventFeatureManager.Instance.OrNull()?.QueueMainDialog();
        Dialogs.Close(this);
    }
}

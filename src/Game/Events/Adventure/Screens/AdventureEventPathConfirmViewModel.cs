using static Stage.Ui;

/// <summary>A way before it is chosen: what it is like, what waits at its end, and how the player will look who wears the sticker from there.</summary>
public sealed class AdventureEventPathConfirmViewModel(AdventurePath path) : ModalDialog, IAsks<bool>, IHasLayout
{
    public static AdventureEventPathConfirmViewModel Example => new(AdventurePath.Example);

    public Element Layout() => Notice(
            "green", path.PathHumanName, Row(40, Icon("way-sign-" + path.Id, 96), AdventureEventFinalRewardInfoDialog.Wearing(path.StickerId)),
            Text(path.PathHumanDescription).Shape(static box => box.MostWidth = 460),
            RewardCards.Row(path.PathRewards, 62, 30),
            Row(14,
                Button("white", Say("CYOA_001_Choose_Back"), 190, 64).Answers(false, countedAs: "close"),
                Button("green", Say("CYOA_001_Choose_Go"), 200, 64).OnEnter().Answers(true, countedAs: "click_lets_go")))
        .CanClose(countedAs: "close");

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        this.CountAs("cya_choose_path", path.Id);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        AdventureEventFeatureManager.CloseManagerDialog += Close;
    }

    protected override void OnDestroyed()
    {
        AdventureEventFeatureManager.CloseManagerDialog -= Close;
        base.OnDestroyed();
    }

    /// <summary>The hill behind it closes: no way leads there any more.</summary>
    private void Close() => Dialogs.Close(this);
}

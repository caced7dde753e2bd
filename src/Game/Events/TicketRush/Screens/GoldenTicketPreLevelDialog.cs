/// <summary>Before a stall: the same sheet as before any level, on its own, since there is no row to choose from. True when the player plays.</summary>
/// <param name="level">The stall's level.</param>
public sealed class GoldenTicketPreLevelDialog(ProtoArcadeLevel level) : ModalDialog, IAsks<bool>, IHasLayout
{
    private PreLevelDialog _sheet = null!;

    public static GoldenTicketPreLevelDialog? Example => DevLoadingManager.GetLevelFromNumber(TicketRushLevels.Kind.First) is { } first ? new(first) : null;

    public Element Layout() => new Element("Stall", null).Loose().Do(root =>
    {
        PreLevelDialog.Build(root);
        _sheet = root.GetBelow<PreLevelDialog>(true)!;
        Ui.Close().Answers(false, true).Build(root.AddChild("Corner", static corner => corner.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(1, 1), new(-52, -48)))));
    });

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        _sheet.Setup(level, "", false);
        _sheet.PlayButton.Clicked += () => this.Answer(true);
    }

    protected override void OnFirstRun()
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        _sheet.Object.Get<Animator>()?.SetTrigger(PreLevelMotion.Intro);
        PrelevelPowerupManager.EventCloseDialog += Leave;
    }

    protected override void OnDestroyed()
    {
        HUDTween.RaiseReset(HUDTweenType.disperse);
        PrelevelPowerupManager.EventCloseDialog -= Leave;
    }

    private void Leave() => this.Answer(false);
}

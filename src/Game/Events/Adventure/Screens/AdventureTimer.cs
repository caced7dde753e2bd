/// <summary>How long the ways stay open.</summary>
public sealed class AdventureTimer : Component
{
    /// <summary>Over the hill, whose window has a panel of its own.</summary>
    public static Element Layout() => Ui.Timer("", 34).Add<AdventureTimer>().Add<Panel>(Lift);

    public static void Lift(Panel panel) => panel.Depth = 5;

    protected override void OnFirstRun()
    {
        CallEvery(0, 1, Show);
        Show();
    }

    private void Show()
    {
        var seconds = AdventureEventFeatureManager.Instance.OrNull()?.GetSecondsUntilEventEnd() ?? -1;
        Object.GetBelow<Label>(true)!.Text =
            seconds < 0 ? "" : QLoc.T2("Dialogs", "CYOA_001_TIME", "time", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(seconds));
    }
}

/// <summary>The next layer still has to cool: for how long.</summary>
public sealed class CoolingLayer : Component
{
    public FudgeFrenzyContext Context = null!;

    protected override void OnFirstRun()
    {
        // The signal is static and outlives this label, so OnDestroyed must take Tell off again.
        // The direct call after it fills the text without waiting for the first tick.
        JXEngineNotifications.PeriodicUpdate1sec += Tell;
        Tell();
    }

    protected override void OnDestroyed() => JXEngineNotifications.PeriodicUpdate1sec -= Tell;

    private void Tell() =>
        Get<Label>()!.Text = QLoc.T2("Dialogs", "Quest-Status-Subtext3", "Timer",
            LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(Math.Max(0, Context.SecondsLeftForNextDay)));
}

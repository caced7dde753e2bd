using static Stage.Ui;

/// <summary>The lives for the way, over the hill.</summary>
public sealed class AdventureLivesWidget : LivesWidget
{
    private static AdventureEventFeatureManager? Manager => AdventureEventFeatureManager.Instance;

    public static Element OnHill() => Layout<AdventureLivesWidget>(static () =>
    {
        AdventureEventFeatureManager.LogDialogStats("cya_manager", "click_getlives", Manager.OrNull()?.CurrentAdventurePathId ?? "");
        AdventureEventFeatureManager.OutOfAdventureLives();
    });

    protected override int GetLivesCount() => AdventureEventFeatureManager.NumLives;
    protected override bool InfiniteLivesActive() => Manager.OrNull() is { UnlimitedLivesActive: true };
    protected override bool AreLivesFull() => AdventureEventFeatureManager.NumLives >= AdventureEventFeatureManager.kMAXADVENTUREEVENTLIVES;
    protected override int GetUnlimitedLifeTimeRemaining() => Manager.OrNull()?.GetUnlimitedBackpacksTimeLeft() ?? 0;
    protected override int GetTimeUntilNextLife() => Manager.OrNull()?.GetTimeUntilNextLife() ?? 0;
}

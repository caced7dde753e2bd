/// <summary>What is lost with an attempt.</summary>
public class QuitLevelDialogViewModel : ViewModelBase
{
    public enum DialogType
    {
        Regular = 0,
        GoldenTicket = 1,
        DailyLevel = 2,
        DailyLevelReplay = 3,
        AdventureEvent = 4,
        RorevUver = 5,
    }

    public DialogType Type => GameSession.Rack.OrNull()?.RackDef.Level is not { } level ? DialogType.Regular
        : GoldenTicketManager.IsGoldenTicketLevel(level) ? DialogType.GoldenTicket
        : AdventureEventFeatureManager.IsAdventureLevel(level) ? DialogType.AdventureEvent
        : DailyLevelManager.Instance.OrNull() is { InDailyLevel: true } ? DialogType.DailyLevel
        : RorevUverEventManager.InRorevUverLevel ? DialogType.RorevUver
        : DialogType.Regular;

    /// <summary>No life is at stake.</summary>
    public bool HasInfiniteLives => GameLivesManager.Instance.OrNull()?.InfiniteLivesActive() == true;

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
        NotifyAllPropertiesChanged();
    }
}

/// <summary>What is lost with an attempt.</summary>
public class QuitLevelDialogViewModel : ViewModelBase
{
    /// <summary>No life is at stake.</summary>
    public bool HasInfiniteLives => LevelLives.AtStake?.InfiniteLivesActive() != false;

    /// <summary>A mode has its own words for it, as soon as there is something to lose in it.</summary>
    public string LoseProgressText => QLoc.T2("Dialogs",
        GameSession.Rack.OrNull()?.RackDef.Kind is { QuitText.Length: > 0 } kind && (kind.Stake == LevelStake.None || !HasInfiniteLives) ? kind.QuitText
        : HasInfiniteLives ? "QuitLevel_Body_InfiniteLives" : "QuitLevel_Body", "num", GameSession.Rack.OrNull()?.RackDef.Kind.AtStake?.Invoke() ?? 0);

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
        NotifyAllPropertiesChanged();
    }
}

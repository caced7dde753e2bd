/// <summary>What the pause of a level offers.</summary>
public class GamePauseViewModel : ViewModelBase
{
    public bool HardLevel => GameSession.Rack.OrNull() is { RackDef.IsHardLevel: true };

    /// <summary>Some events count every attempt.</summary>
    public bool ShowRestart =>
        Preferences.GetInt("debug_level_flow") == 1 || GameSession.Rack.OrNull()?.RackDef.Kind is not { } kind || kind.CanStartAgain && kind.IsOpen();

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
        NotifyAllPropertiesChanged();
    }
}

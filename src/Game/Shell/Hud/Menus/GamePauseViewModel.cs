/// <summary>What the pause of a level offers.</summary>
public class GamePauseViewModel : ViewModelBase
{
    public enum LevelType
    {
        Regular = 0,
        DailyLevel = 1,
        RorevUverLevel = 2,
    }

    public bool HardLevel => GameSession.Rack.OrNull() is { RackDef.IsHardLevel: true };

    /// <summary>Some events count every attempt.</summary>
    public bool ShowRestart => Preferences.GetInt("debug_level_flow") == 1 || DialogLevelType == LevelType.Regular;

    public LevelType DialogLevelType => DailyLevelManager.Instance.OrNull() is { InDailyLevel: true } ? LevelType.DailyLevel
        : RorevUverEventManager.InRorevUverLevel ? LevelType.RorevUverLevel
        : LevelType.Regular;

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
        NotifyAllPropertiesChanged();
    }
}

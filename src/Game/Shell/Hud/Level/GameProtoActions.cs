/// <summary>Switches of the level's HUD, for those who only pass by: the board while it moves, steps of a tutorial.</summary>
public static class GameProtoActions
{
    public static void TogglePauseButtonActive(bool show, bool ignoreNullMessage = false) => GameSession.GetGameHudControl().OrNull()?.TogglePauseObject(show);

    /// <summary>While the level can't be paused, Escape doesn't do it either.</summary>
    public static void TogglePauseButtonEnabled(bool forceEnable, bool ignoreNullMessage = false)
    {
        GameHardwareManager.Instance.OrNull()?.ForceEnableHardwareBackButton(forceEnable);
        GameSession.GetGameHudControl().OrNull()?.TogglePauseButtonEnabled(forceEnable);
    }
}

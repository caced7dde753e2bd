namespace MarzelMatch.Events.Streak.State;

/// <summary>The player crosses the brook. Only levels that he has never won count.</summary>
public class StreakEvent_ActiveState : GiftEvent_ActiveState<StreakContext>
{
    /// <summary>The tune of a lost level has come down by then.</summary>
    private const float UntilSplash = 1.6f;

    protected override bool HasAtStake => _context!.InLevelStreak > 0;

    protected override bool IsValid(ProtoArcadeLevel? level) => EventLevels.TypeOf(level) is EventLevelType.NewLevel or EventLevelType.NewHardLevel;

    protected override void OnStartLevel()
    {
        if (!CountsNow) return;
        _context!.StashStreakOnLevel();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    protected override void OnLevelResults(string levelName, bool won)
    {
        if (!won && HasAtStake) JXEngineNotifications.RaiseAudio("BrookSlipped", delay: UntilSplash);
        if (won) _context!.RestoreStreakOnWin();
        else _context!.Slip();
        JXGameManager.SaveUserBlobImmediate(true);
    }
}

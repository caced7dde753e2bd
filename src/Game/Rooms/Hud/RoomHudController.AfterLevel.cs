/// <summary>What comes by itself when the player is back from a level. Once, and one thing only.</summary>
public partial class RoomHudController
{
    private bool _checkLevelProgressOnRoomState = true;

    /// <summary>A thing that can be bought now lies before the player's eyes: nothing covers it. Else the way to the next level opens, and moves on.</summary>
    private void CheckShowLevelProgress()
    {
        if (!_checkLevelProgressOnRoomState || TransitionManager.Instance.OrNull() is not { } transitions) return;
        _checkLevelProgressOnRoomState = false;
        if (SocketManager.Instance.OrNull()?.GetNewlyAffordableSocket() != null || ZoneEnd.WaitsHere)
        {
            transitions.doDelayedPlayerProgress = false;
            return;
        }

        if (MarzelTasksManager.Instance.OrNull() is { HaveAPendingAutoPop: true })
        {
            transitions.LevelNowUnlocked = "";
            return;
        }

        if (!transitions.doDelayedPlayerProgress && PendingLevelRewards.Instance is not { HasRewardsToGrant: true }) return;
        transitions.doDelayedPlayerProgress = false;
        LevelNodesBarState.PushState(static bar => bar.DoDelayedProgress = true);
    }
}

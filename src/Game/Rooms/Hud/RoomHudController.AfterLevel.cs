/// <summary>What comes by itself when the player is back from a level. Once, and one thing only.</summary>
public partial class RoomHudController
{
    private bool _checkLevelProgressOnRoomState = true;

    /// <summary>A thing that can be bought now lies before the player's eyes, or an event invites him: nothing covers that. Else the way to the next level opens, and moves on.</summary>
    private void CheckShowLevelProgress()
    {
        if (!_checkLevelProgressOnRoomState || TransitionManager.Instance.OrNull() is not { } transitions) return;
        _checkLevelProgressOnRoomState = false;
        if (LevelKinds.Of(StringUtil.ParseInt(transitions.LevelNowUnlocked, 0)).WhenBackHome is { } goOn)
        {
            (transitions.LevelNowUnlocked, transitions.doDelayedPlayerProgress) = ("", false);
            goOn();
            return;
        }

        if (SocketManager.Instance.OrNull()?.GetNewlyAffordableSocket() != null || ZoneEnd.WaitsHere || EventManager.IsEventDialogReady())
        {
            transitions.doDelayedPlayerProgress = false;
            return;
        }

        if (MarzelTasksManager.Instance.OrNull() is { HaveAPendingAutoPop: true })
        {
            transitions.LevelNowUnlocked = "";
            return;
        }

        if (transitions.doDelayedPlayerProgress && LetsOneStop(transitions))
        {
            transitions.doDelayedPlayerProgress = false;
            return;
        }

        if (!transitions.doDelayedPlayerProgress && PendingLevelRewards.Instance is not { HasRewardsToGrant: true }) return;
        transitions.doDelayedPlayerProgress = false;
        LevelNodesBarState.PushState(static bar => bar.DoDelayedProgress = true);
    }

    /// <summary>
    /// Whoever has stars for several things isn't drawn on to the next level; nor is anybody for whom a region has just ended, if there is something to do at
    /// home. Then Marzel says how many stars wait.
    /// </summary>
    private static bool LetsOneStop(TransitionManager transitions)
    {
        if (SocketManager.Instance.OrNull() is not { } sockets || sockets.CountAffordable() is not (> 0 and var things)) return false;
        var opensRegion = DevLoadingManager.getRegions()?.Skip(1).Any(region => region.levels?.FirstOrDefault()?.name == transitions.LevelNowUnlocked) == true;
        if (opensRegion)
        {
            var room = sockets.GetNextUnlockableSockets().FirstOrDefault()?.ProtoSocketZone?.GetItemName();
            RoomSpeechBubbleManager.Instance.OrNull()?.ShowMarzelFTUESpeechBubble(
                QLoc.T2("Dialogs", "Home_RegionDone", "room", room ?? "", "num", LocaleFormatter.formatNumber(InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0)), 8);
        }

        return opensRegion || things > 1;
    }
}

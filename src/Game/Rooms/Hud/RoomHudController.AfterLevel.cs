using System.Collections;

/// <summary>What comes by itself when the player is back from a level. Once, and one thing only.</summary>
public partial class RoomHudController
{
    private bool _checkLevelProgressOnRoomState = true;

    /// <summary>
    /// A thing that can be bought now lies before the player's eyes, or an event invites him or has ended: nothing covers that. Else the way to the
    /// next level opens, and moves on.
    /// </summary>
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

        if (LetsOneStop())
        {
            transitions.doDelayedPlayerProgress = false;
            return;
        }

        var hasNewThing = SocketManager.Instance.OrNull()?.GetNewlyAffordableSocket() != null;
        if (hasNewThing || ZoneEnd.WaitsHere || EventManager.IsEventDialogReady() || ByItself.IsEndWaiting)
        {
            if (hasNewThing) ByItself.Take(); // Marzel speaks of it, and no sheet follows his word
            transitions.doDelayedPlayerProgress = false;
            return;
        }

        if (MarzelTasksManager.Instance.OrNull() is { HaveAPendingAutoPop: true })
        {
            transitions.LevelNowUnlocked = "";
            return;
        }

        if (SpokenLessons.IsOneWaiting)
        {
            ByItself.Take();
            transitions.doDelayedPlayerProgress = false;
            return;
        }

        // Whoever has stars for several things isn't drawn on.
        if (transitions.doDelayedPlayerProgress && SocketManager.Instance.OrNull()?.CountAffordable() > 1)
        {
            transitions.doDelayedPlayerProgress = false;
            return;
        }

        if (!transitions.doDelayedPlayerProgress && PendingLevelRewards.Instance is not { HasRewardsToGrant: true }) return;
        transitions.doDelayedPlayerProgress = false;
        LevelNodesBarState.PushState(static bar => bar.DoDelayedProgress = true);
    }

    /// <summary>The level that was just won opened the next region.</summary>
    public static bool HasEndedRegion => TransitionManager.Instance.OrNull() is { doDelayedPlayerProgress: true, LevelNowUnlocked: { Length: > 0 } next }
        && DevLoadingManager.getRegions()?.Skip(1).Any(region => region.levels?.FirstOrDefault()?.name == next) == true;

    /// <summary>
    /// Nobody for whom a region has just ended is drawn on, if there is something to do at home: Marzel says how many stars wait, and no sheet speaks over him.
    /// </summary>
    private bool LetsOneStop()
    {
        if (!HasEndedRegion || ZoneEnd.WaitsHere || SocketManager.Instance.OrNull() is not { } sockets || sockets.CountAffordable() == 0) return false;
        ByItself.Take();
        if (sockets.GetNewlyAffordableSocket() is { } next) InventoryHelper.SetFlag(next.GetSeenNewlyAffordableFlagId(), 1); // he speaks of it himself
        StartRoutine(SayGoodNight());
        return true;
    }

    /// <summary>Once he stands in the room himself.</summary>
    private static IEnumerator SayGoodNight()
    {
        while (RoomSpeechBubbleManager.Instance.OrNull() is not { CanSpeak: true }) yield return null;
        if (SocketManager.Instance.OrNull() is not { } sockets || sockets.CountAffordable() == 0) yield break;
        var next = sockets.GetNextUnlockableSockets().FirstOrDefault()?.SocketItemsList?.FirstOrDefault()?.GetItemName() ?? ""; // a thing, in every language
        RoomSpeechBubbleManager.Instance.OrNull()?.ShowMarzelFTUESpeechBubble(
            QLoc.T2("Dialogs", "Home_RegionDone", "room", next), 12);
    }
}

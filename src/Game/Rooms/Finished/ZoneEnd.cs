using System.Collections;

/// <summary>
/// Sees to it that the end of a zone is celebrated, whatever came in between: also when the game was closed right after its last thing had found its place.
/// </summary>
public sealed class ZoneEnd : Component
{
    private const float Pause = 1.2f;

    /// <summary>All stands in it, but the player hasn't seen its end yet.</summary>
    public static ProtoSocketZone? Waiting => SocketManager.Instance.OrNull() is not { } sockets
        ? null
        : JXProtoDatabase.GetDataByType<ProtoSocketZone>(true)?.Values
            .Where(zone => !IsSeen(zone.id) && sockets.GetZoneClearPercentage(zone) >= 1).MaxBy(static zone => zone.zoneNumber);

    /// <summary>In the room in which the player is. It leads him on by itself.</summary>
    public static bool WaitsHere => Waiting is { } zone && RoomManager.Instance.OrNull()?.GetCurrentRoom()?.ContainsZone(zone.id) == true;

    public static bool IsSeen(string? zoneId) => InventoryHelper.GetFlag(SeenFlag(zoneId)) != 0;

    public static void SetSeen(string zoneId) => InventoryHelper.SetFlag(SeenFlag(zoneId), 1);

    private static string SeenFlag(string? zoneId) => "seen_zone_end_" + zoneId;

    protected override void OnFirstRun() => StartRoutine(Watch());

    /// <summary>The new thing is looked at for a moment before.</summary>
    private IEnumerator Watch()
    {
        var pause = Wait.Seconds(Pause);
        while (true)
        {
            yield return pause;
            if (!IsQuiet() || Waiting is not { } zone || zone.id != Get<SocketZone>()?.SocketZoneId) continue;
            yield return pause;
            if (ByItself.IsHandBusy || !IsQuiet() || Waiting != zone) continue;
            yield return ByItself.Announce();
            if (ByItself.IsHandBusy || !IsQuiet() || Waiting != zone) continue;
            // Nobody celebrates behind an armchair.
            WaypointFollowerManager.Instance.OrNull()?.GetFirstActiveFollower(RoomEntityManager.RoomEntityType.Marzel).OrNull()?.ArriveNow();
            ModalDialog.DoModalOnce<ZoneCompleteDialog>(zone.id);
            ByItself.Take();
        }
    }

    /// <summary>The player stands in a room, and nobody wants anything from him.</summary>
    public static bool IsQuiet() =>
        GlobalHelper.IsInRoomState() && !Journeys.IsUnderWay && !FTUEManager.AnyFTUEActive
            && JXUIManager.Instance.OrNull() is { ActiveDialogCount: 0 } && !World.Get<MapHUDMenuView>().Exists()
            && SugarMachineManager.Instance.OrNull() is not { IsSugarMachineUnlockAnimationRunning: true }
            && GoldenTicketManager.Instance.OrNull() is not { RewardHelper.IsRewardingItem: true }
            && TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == false;
}

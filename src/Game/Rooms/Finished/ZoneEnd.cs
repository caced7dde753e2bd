using System.Collections;

/// <summary>
/// Sees to it that the end of a zone is celebrated, whatever came in between: its rewards wait from the moment in which its last spot is bought, also over a night.
/// </summary>
public sealed class ZoneEnd : Component
{
    private const float Pause = 1.2f;

    /// <summary>All stands in it, and its rewards weren't given yet.</summary>
    public static ProtoSocketZone? Waiting => PendingZoneRewards.Instance?.Rewards == null || SocketManager.Instance.OrNull() is not { } sockets
        ? null
        : JXProtoDatabase.GetDataByType<ProtoSocketZone>(true)?.Values.Where(zone => sockets.GetZoneClearPercentage(zone) >= 1).MaxBy(static zone => zone.zoneNumber);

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
            if (IsQuiet() && Waiting == zone) ModalDialog.DoModalOnce<ZoneCompleteDialog>(zone.id);
        }
    }

    private static bool IsQuiet() => GlobalHelper.IsInRoomState() && !FTUEManager.AnyFTUEActive && JXUIManager.Instance.OrNull() is { ActiveDialogCount: 0 }
        && TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == false;
}

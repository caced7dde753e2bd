using System.Collections;

/// <summary>
/// One thing at a time on the first evening: while somebody is taught, and as long as the player of the first room can colour something in, the number on this
/// button doesn't ask for a look.
/// </summary>
internal sealed class WaitsInFirstRoom : Component
{
    private const float Pause = .3f;

    private static bool IsTime => !FTUEManager.AnyFTUEActive && SocketManager.Instance.OrNull() is { } sockets
        && !(sockets.GetLastUnlockedZone() == SocketManager.SOCKET_ZONE_1 && sockets.CanAffordNextSocket());

    protected override void OnFirstRun() => StartRoutine(Watch(Object.Child("Badge")!.Get<Widget>()!));

    private static IEnumerator Watch(Widget number)
    {
        var pause = Wait.Seconds(Pause);
        while (true)
        {
            number.Alpha = IsTime ? 1 : 0;
            yield return pause;
        }
    }
}

public sealed class SocketZoneVisibilityEventArgs(SocketZone? zone, SocketZoneVisibilityEventArgs.eSocketZoneVisibilityState state) : EventArgs
{
    public enum eSocketZoneVisibilityState
    {
        Visible = 0,
        Invisible = 1,
        InvisibleDespawnZone = 2, // for so long that nobody needs to walk there
    }

    public SocketZone? SocketZone { get; } = zone;
    public eSocketZoneVisibilityState VisibilityState { get; } = state;
}

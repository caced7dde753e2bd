/// <summary>The gadgets that the player owns, and how many of them are at work.</summary>
public static class OrderBoardPowerupManager
{
    private static int _queued;
    private static int _running;

    public static List<OrderBoardPowerup> ObPowerupList { get; } = [];

    public static int PowerupsQueuedInRAMCount
    {
        get => _queued;
        set
        {
            _queued = value;
            GameNotifications.RaiseOBPowerupInRAMStatusChanged();
        }
    }

    public static int PowerupsRunningInRAMCount
    {
        get => _running;
        set
        {
            _running = value;
            GameNotifications.RaiseOBPowerupInRAMStatusChanged();
        }
    }
}

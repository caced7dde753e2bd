/// <summary>Holds the boards that the player sees while a dialog wants it, and frees what a board leaves held.</summary>
public sealed class GameBusyLockManager : Component
{
    /// <summary>Held or not: taking one twice is the same as once.</summary>
    public enum LockType
    {
        EndOfTurn = 0,
        ScrollingRack = 1,
        Shuffling = 2,
        BonusLevelTransition = 3,
        Lumara = 4,
        LevelToaster = 5,
        RackIntro = 6,
        RackOutro = 7,
        DragInstruction = 8,
        RemoveTiles = 9,
        BoostPlacement = 10,
        LandBoostTaffyShower = 11,
        RorevUverCannonsFiring = 12,
        Powerup = 13,
    }

    /// <summary>Held as often as they were taken.</summary>
    public enum CountLockType
    {
        Dialog = 0,
    }

    public static bool isLocked => BusyLocks.Shown.isLocked;

    public static void Lock(LockType type) => BusyLocks.Shown.Lock(type);

    public static void Unlock(LockType type) => BusyLocks.Shown.Unlock(type);

    public static bool isSpecificTypeLocked(LockType type) => BusyLocks.Shown.isSpecificTypeLocked(type);

    public static void ClearAllLocks(bool acceptYouKnowWhatYouAreDoing) => BusyLocks.Shown.Clear();

    protected override void OnCreated()
    {
        ClearAllLocks(true);
        JXEngineNotifications.UIOpenDialog += OnDialogOpened;
        JXEngineNotifications.UICloseDialog += OnDialogClosed;
        RackNotifications.Shown.RackUnload += BusyLocks.Shown.ReleaseBoard;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.UIOpenDialog -= OnDialogOpened;
        JXEngineNotifications.UICloseDialog -= OnDialogClosed;
        RackNotifications.Shown.RackUnload -= BusyLocks.Shown.ReleaseBoard;
    }

    private static void OnDialogOpened(JXDialog dialog)
    {
        if (dialog.isGameLocking()) BusyLocks.Shown.Lock(CountLockType.Dialog);
    }

    private static void OnDialogClosed(JXDialog dialog)
    {
        if (dialog.isGameLocking()) BusyLocks.Shown.Unlock(CountLockType.Dialog);
    }
}

/// <summary>What must finish before the player may act. The board is playable only while nothing is locked.</summary>
public class GameBusyLockManager : Component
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

    /// <summary>Held across a change of boards, by whoever changes them.</summary>
    private static LockType[] _beyondTheBoard = [LockType.BonusLevelTransition, LockType.Lumara];

    private static List<LockType> _lockList = [];
    private static Dictionary<CountLockType, int> _countLocks = [];
    private static int _countLocksCount;

    public static bool isLocked => _countLocksCount != 0 || _lockList.Count > 0;

    public static void Lock(LockType type)
    {
        if (!_lockList.Contains(type)) _lockList.Add(type);
    }

    public static void Unlock(LockType type) => _lockList.Remove(type);

    public static void Lock(CountLockType type)
    {
        _countLocks[type] = _countLocks.GetValueOrDefault(type) + 1;
        _countLocksCount++;
    }

    public static void Unlock(CountLockType type, string dialogName)
    {
        if (!isSpecificTypeLocked(type)) return;
        _countLocks[type]--;
        _countLocksCount--;
    }

    public static bool isSpecificTypeLocked(LockType type) => _lockList.Contains(type);

    public static bool isSpecificTypeLocked(CountLockType type) => _countLocks.GetValueOrDefault(type) > 0;

    public static void ClearAllLocks(bool acceptYouKnowWhatYouAreDoing)
    {
        _countLocksCount = 0;
        _lockList.Clear();
        _countLocks.Clear();
    }

    protected override void OnCreated()
    {
        ClearAllLocks(true);
        JXEngineNotifications.UIOpenDialog += OnDialogOpened;
        JXEngineNotifications.UICloseDialog += OnDialogClosed;
        RackNotifications.Shown.RackUnload += ReleaseBoard;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.UIOpenDialog -= OnDialogOpened;
        JXEngineNotifications.UICloseDialog -= OnDialogClosed;
        RackNotifications.Shown.RackUnload -= ReleaseBoard;
    }

    /// <summary>What a board has begun ends with it: the next one could never be played otherwise.</summary>
    private static void ReleaseBoard() => _lockList.RemoveAll(static type => !_beyondTheBoard.Contains(type));

    private static void OnDialogOpened(JXDialog dialog)
    {
        if (dialog.isGameLocking()) Lock(CountLockType.Dialog);
    }

    private static void OnDialogClosed(JXDialog dialog)
    {
        if (dialog.isGameLocking()) Unlock(CountLockType.Dialog, dialog.dialogIdentifier);
    }
}

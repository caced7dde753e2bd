using static GameBusyLockManager;

namespace CoreRack;

/// <summary>What must finish before the player may act on a board.</summary>
public sealed class BusyLocks
{
    /// <summary>Held across a change of boards, by whoever changes them.</summary>
    private static LockType[] _beyondTheBoard = [LockType.BonusLevelTransition, LockType.Lumara];

    private readonly List<LockType> _lockList = [];
    private readonly Dictionary<CountLockType, int> _countLocks = [];
    private int _countLocksCount;

    /// <summary>Those of the boards that the player sees: dialogs and features hold them, too.</summary>
    public static BusyLocks Shown { get; private set; } = new();

    public bool isLocked => _countLocksCount != 0 || _lockList.Count > 0;

    public void Lock(LockType type)
    {
        if (!_lockList.Contains(type)) _lockList.Add(type);
    }

    public void Unlock(LockType type) => _lockList.Remove(type);

    public void Lock(CountLockType type)
    {
        _countLocks[type] = _countLocks.GetValueOrDefault(type) + 1;
        _countLocksCount++;
    }

    public void Unlock(CountLockType type)
    {
        if (!isSpecificTypeLocked(type)) return;
        _countLocks[type]--;
        _countLocksCount--;
    }

    public bool isSpecificTypeLocked(LockType type) => _lockList.Contains(type);

    public bool isSpecificTypeLocked(CountLockType type) => _countLocks.GetValueOrDefault(type) > 0;

    public void Clear()
    {
        _countLocksCount = 0;
        _lockList.Clear();
        _countLocks.Clear();
    }

    /// <summary>What a board has begun ends with it: the next one could never be played otherwise.</summary>
    public void ReleaseBoard() => _lockList.RemoveAll(static type => !_beyondTheBoard.Contains(type));
}

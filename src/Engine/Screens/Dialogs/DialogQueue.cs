/// <summary>Dialogs that wait for a good moment: whoever knows one pumps the queue, and the most important of a kind opens.</summary>
public class DialogQueue : Component
{
    public enum DialogType
    {
        QUEST = 0,
        CUSTOM = 1,
    }

    /// <summary>Is it still worth showing?</summary>
    public delegate bool DoubleCheck();

    private static int _uniqueId;

    private readonly List<DialogInfo> _events = [];
    private readonly HashSet<string> _seen = [];

    public static DialogQueue? Instance => JXGlobals.GetManager<DialogQueue>();

    /// <summary>An id is shown once in a run of the game, however often it is added.</summary>
    public void Add(string id, DialogType t, DialogQueuePriority priority, int rank, DoubleCheck? doublecheck, Action? callback)
    {
        if (callback != null) _events.Add(new(t, id, priority, rank, ++_uniqueId, callback, doublecheck));
    }

    /// <summary>What was shown may be shown once more.</summary>
    public void Forget(string id)
    {
        _events.RemoveAll(info => info.id == id);
        _seen.Remove(id);
    }

    /// <summary>Opens one at most, and says whether it did. Those that it passes over on the way have had their chance.</summary>
    /// <param name="last">Those that are less important wait on.</param>
    public bool PumpQueue(DialogType t, DialogQueuePriority last = DialogQueuePriority.CUSTOM)
    {
        foreach (var info in _events.Where(info => info.type == t && info.priority <= last)
            .OrderBy(static info => info.priority)
            .ThenByDescending(static info => info.rank)
            .ThenBy(static info => info.number)
            .ToArray())
        {
            _events.Remove(info);
            if (_seen.Contains(info.id) || info.doublecheck?.Invoke() == false) continue;
            _seen.Add(info.id);
            info.callback();
            return true;
        }

        return false;
    }

    public bool IsWaiting(string id) => _events.Exists(info => info.id == id && info.doublecheck?.Invoke() != false);

    /// <summary>Something at least as important would open at the next good moment.</summary>
    /// <param name="type">Null asks for all.</param>
    public bool IsWaiting(DialogQueuePriority least, DialogType? type = null) => _events.Exists(info =>
        info.priority <= least && (type == null || info.type == type) && !_seen.Contains(info.id) && info.doublecheck?.Invoke() != false);

    public bool IsDialogAvailable(DialogType t) => _events.Exists(info => info.type == t);

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        ProtoExpression.RegisterFunction("QuestDialogAvailable", null, static (_, _) => IsWaiting(DialogType.QUEST));
        ProtoExpression.RegisterFunction("CustomDialogQueued", null, static (_, _) => IsWaiting(DialogType.CUSTOM));
    }

    protected override void OnCreated() => ProtoExpressionInit();

    private static bool IsWaiting(DialogType t) => DialogQueue.Instance.OrNull()?.IsDialogAvailable(t) == true;
}

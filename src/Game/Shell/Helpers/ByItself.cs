/// <summary>
/// What opens without having been asked for. One sheet comes between two levels, when the player is at home and nobody else wants anything from him; whatever
/// else there is waits for the next time, and the button that leads to it shows a badge meanwhile.
/// </summary>
public static class ByItself
{
    private static int _lastAt = -1;

    /// <summary>One has come since the last level.</summary>
    public static bool HasCome => _lastAt == LevelsPlayed;

    private static int LevelsPlayed => GameProgressManager.Instance.OrNull()?.TotalLevelsPlayed ?? 0;

    /// <summary>Opens it when its turn has come: the most important first. An id comes once in a run of the game, however often it is offered.</summary>
    /// <param name="isStillWanted">The player may have found it by himself meanwhile.</param>
    public static void Offer(string id, Action open, Func<bool>? isStillWanted = null, DialogQueuePriority priority = DialogQueuePriority.NEW_QUEST) =>
        JXGlobals.GetManager<DialogQueue>()?.Add(id, DialogQueue.DialogType.CUSTOM, priority, 0, isStillWanted == null ? null : new(isStillWanted), open);

    /// <summary>Its button shows a badge.</summary>
    public static bool IsWaiting(string id) => JXGlobals.GetManager<DialogQueue>()?.IsWaiting(id) == true;

    /// <summary>For who waits in no queue: whether a sheet may come now. If he opens his, he says so by <see cref="Take"/>.</summary>
    public static bool IsFree(bool strictlyOnline = false) => !HasCome && GlobalHelper.CanShowDialog(strictlyOnline: strictlyOnline);

    /// <summary>A sheet comes now, or something that waits for nobody, like the end of a room. Nothing follows it.</summary>
    public static void Take() => _lastAt = LevelsPlayed;
}

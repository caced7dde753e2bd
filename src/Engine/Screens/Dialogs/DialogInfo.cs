/// <summary>A dialog that waits. Of the same priority the higher rank comes first, then the one that came first.</summary>
public sealed record DialogInfo(
    DialogQueue.DialogType type, string id, DialogQueuePriority priority, int rank, int number, Action callback, DialogQueue.DoubleCheck? doublecheck);

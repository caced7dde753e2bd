/// <summary>One of the day's small jobs, and how much of it is done.</summary>
public sealed class FudgeFrenzyTasksData(GenericTaskManager.TaskTypes type, int target)
{
    private int _progress;

    public GenericTaskManager.TaskTypes Type => type;
    public int Target => target;

    public int taskCollectProgress
    {
        get => _progress;
        set => _progress = Math.Clamp(value, 0, target);
    }

    /// <summary>From the running level: it counts when the level is won.</summary>
    public int InLevelEventItemAmount { get; set; }

    /// <summary>What the last level has added.</summary>
    public int Gained { get; set; }

    public bool taskCompleteFlag => _progress >= target;
}

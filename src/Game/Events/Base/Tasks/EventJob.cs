/// <summary>A small job, and how much of it is done.</summary>
public sealed class EventJob(GenericTaskManager.TaskTypes type, int target, int points = 0)
{
    private int _progress;

    public GenericTaskManager.TaskTypes Type => type;
    public int Target => target;

    /// <summary>What it pays, where jobs are paid one by one.</summary>
    public int Points => points;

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

    /// <summary>So much more is done.</summary>
    public void Add(int amount)
    {
        var before = _progress;
        taskCollectProgress += amount;
        if (GameSession.Rack.Exists()) Gained += _progress - before;
        InLevelEventItemAmount = 0;
    }
}

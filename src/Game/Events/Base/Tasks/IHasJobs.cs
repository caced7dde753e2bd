/// <summary>An event that gives small jobs.</summary>
public interface IHasJobs
{
    /// <summary>Those of now, also when they are done.</summary>
    IReadOnlyList<EventJob> Tasks { get; }

    /// <summary>Adds to what is open of that kind. Whether there was something.</summary>
    bool AddProgress(GenericTaskManager.TaskTypes type, int amount);
}
